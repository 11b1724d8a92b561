/*
 * Lets somebody at the terminal play the owner of a running phone and the world around it. Each
 * command changes or reads the phone that it is given and answers with a sentence; a thrown error
 * is the answer to a wrong argument. Push and tap belong together: a message either reaches the
 * application or leaves a notice in the tray, and a notice is tapped by the number that the list
 * of the tray shows.
 */
import type { Phone } from '../../host/phone.ts';
import type { Commands } from './control.ts';

/** What `npm run phone` can do to the running phone. */
export const phoneCommands: Commands<Phone> = {
  tray: {
    does: 'lists the notices that nobody has tapped',
    run: ({ tray }) =>
      tray.map(({ title, body }, index) => `${index + 1}  ${title}: ${body}`).join('\n') ||
      'The tray is empty.',
  },
  tap: {
    takes: '[NUMBER]',
    does: 'taps a notice of the tray, the latest unless told',
    // Numbers count from 1, so the length of the tray names the last notice. With an empty tray
    // this is 0, which finds nothing and ends in the error below.
    run: (phone, number = `${phone.tray.length}`) => {
      const notice = phone.tray[Number(number) - 1];
      if (!notice) throw new Error('There is no such notice.');
      // Asked before the tap, so that the answer tells what the tap met.
      const isOpen = phone.running;
      phone.tap(notice);
      return isOpen
        ? 'The application is in front and has the message.'
        : 'Open the application: it starts with the message.';
    },
  },
  push: {
    takes: 'MESSAGE',
    does: 'a message arrives, such as \'{"data":{"category":"NOTIFICATIONS"}}\'',
    run: (phone, text = '') => {
      // Whether the tray grew is how the command learns which way the message went.
      const before = phone.tray.length;
      phone.push(parseMessage(text));
      return phone.tray.length > before ? 'Its notice is in the tray.' : 'The application has the message.';
    },
  },
  back: {
    does: 'presses the back key',
    run: async (phone) =>
      (await phone.pressBack())
        ? 'The application used the key.'
        : 'The application did not use the key; a phone would leave it now.',
  },
  pause: {
    does: 'sends the application into the background',
    run: (phone) => {
      // Going away takes two steps in this order; coming back takes one.
      phone.lifecycle('inactive');
      phone.lifecycle('paused');
      return 'The application is in the background.';
    },
  },
  resume: {
    does: 'brings the application back',
    run: (phone) => {
      phone.lifecycle('resumed');
      return 'The application is in front.';
    },
  },
  position: {
    takes: 'LATITUDE,LONGITUDE',
    does: 'moves the phone; "off" in their place switches its positioning off',
    run: ({ whereabouts }, place = '') => {
      // Parsed before the positioning is switched on, so a wrong text changes neither. With "off"
      // the last position stays stored.
      if (place !== 'off') whereabouts.position = parsePosition(place);
      whereabouts.isOn = place !== 'off';
      return whereabouts.isOn ? `The phone is at ${place}.` : 'The phone no longer knows where it is.';
    },
  },
  picture: {
    takes: 'FILE',
    does: 'puts a PNG or JPEG file into the gallery, from which the customer picks the latest',
    run: async ({ gallery }, file = '') => {
      await gallery.add(file);
      return 'The picture is on the phone.';
    },
  },
  permission: {
    takes: 'camera|gallery on|off',
    does: 'the customer lets the application use it, or no longer does',
    run: ({ permissions }, name = '', value = '') => {
      // Both words are checked before the write, so a mistyped name adds no new permission.
      if (!Object.hasOwn(permissions, name) || !['on', 'off'].includes(value))
        throw new Error('Say "camera off", "camera on", "gallery off" or "gallery on".');
      permissions[name as keyof Phone['permissions']] = value === 'on';
      return `The ${name} is ${value} for the application.`;
    },
  },
  shortcut: {
    takes: '[TYPE]',
    does: "chooses one of the launcher's shortcuts; alone: lists them",
    run: (phone, type) => {
      if (!type) return ['The launcher offers:', ...phone.shortcuts.map((item) => item.type)].join('\n');
      phone.chooseShortcut(type);
      return `Chose ${type}.`;
    },
  },
};

/**
 * The limits themselves are allowed, 90 and 180 degrees either way.
 */
function parsePosition(text: string): { latitude: number; longitude: number } {
  // A missing part becomes NaN, as a word does; NaN fails the comparisons below, so "52.23" alone
  // ends in the error.
  const [latitude = Number.NaN, longitude = Number.NaN] = text.split(',').map(Number);
  if (Math.abs(latitude) <= 90 && Math.abs(longitude) <= 180) return { latitude, longitude };
  throw new Error('A position looks like 52.23,21.01.');
}

function parseMessage(text: string): Record<string, unknown> {
  try {
    const message: unknown = JSON.parse(text);
    // For `typeof`, null and arrays are objects too, so "null" and "[1]" need their own checks.
    if (message && typeof message === 'object' && !Array.isArray(message)) return { ...message };
  } catch {
    // Refused below, as any other text that is no message.
  }
  // Stands after the `try`, because its `catch` would swallow an error thrown inside. Broken JSON
  // and JSON of the wrong kind both end here.
  throw new Error('The message is not a JSON object.');
}
