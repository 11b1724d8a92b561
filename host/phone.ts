import { randomBytes } from 'node:crypto';
import { mkdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Host } from '../src/platform/host.ts';
import { answer, type Call, type Channel, method, type Page } from './channel.ts';
import { applications } from './channels/applications.ts';
import { biometrics } from './channels/biometrics.ts';
import { clipboard } from './channels/clipboard.ts';
import { type Device, device, mobileServices, screen, usualDevice } from './channels/device.ts';
import { dns } from './channels/dns.ts';
import { documents } from './channels/documents.ts';
import { camera, Gallery, gallery, type Permissions, qrImageReader } from './channels/gallery.ts';
import { geolocator, Whereabouts } from './channels/geolocator.ts';
import { httpChannel } from './channels/http.ts';
import { links } from './channels/links.ts';
import { preferences } from './channels/preferences.ts';
import { push } from './channels/push.ts';
import { quickActions, type Shortcut } from './channels/quickActions.ts';
import { secureKeys } from './channels/secureKeys.ts';
import { share } from './channels/share.ts';
import { store } from './channels/store.ts';
import { KeptTexts } from './keptTexts.ts';
import { LocalHost } from './localHost.ts';
import { Mailbox } from './mailbox.ts';
import { Outside } from './outside.ts';
import { hearPushMessages, type PushMessage } from './pushLine.ts';
import { type Finger, Sensor } from './sensor.ts';
import { type Notice, noticeOf } from './tray.ts';

export type Lifecycle = 'resumed' | 'inactive' | 'paused' | 'detached';

export interface PhoneOptions {
  /** All that the phone keeps. Another folder is another phone. */
  folder: string;
  /** The settings of the build and of the bank, or the JSON file that holds them. */
  settings: Record<string, unknown> | string;
  /** Where this phone differs from the usual one. */
  device?: Partial<Device>;
}

export const openPhone = (options: PhoneOptions): Phone => new Phone(options);

export class Phone {
  readonly folder: string;
  readonly sensor = new Sensor();
  readonly outside = new Outside();
  readonly whereabouts = new Whereabouts();
  readonly permissions: Permissions = { camera: true, gallery: true };
  readonly gallery: Gallery;
  /** What the application subscribed to, and what the launcher offers. */
  readonly topics = new Set<string>();
  shortcuts: Shortcut[] = [];
  /** Messages that came while nobody looked at the application; the latest stands last. */
  readonly tray: Notice[] = [];
  state: Lifecycle = 'resumed';

  /** Applications that run now. */
  readonly pages = new Set<Page>();
  private readonly messages = new Mailbox('push');
  private readonly chosenShortcuts = new Mailbox('quick-action');
  private readonly files: KeptTexts[] = [];
  private readonly closing = new AbortController();
  private readonly channels: Record<string, Channel>;
  private local: LocalHost | undefined;

  constructor({ folder, settings, device: differences }: PhoneOptions) {
    this.folder = folder;
    mkdirSync(folder, { recursive: true, mode: 0o700 });
    const values = typeof settings === 'string' ? JSON.parse(readFileSync(settings, 'utf8')) : settings;
    const traits = { ...usualDevice, ...differences };
    const own = this.file('device.json');
    const pushToken = () => own.readOrMake('pushToken', () => randomBytes(96).toString('base64url'));
    this.gallery = new Gallery(join(folder, 'gallery'));
    this.channels = {
      settings: { read: method({}, () => values) },
      http: httpChannel,
      dns,
      preferences: preferences(this.file('preferences.json')),
      'corvin.plugins/secure_keys_handler': secureKeys(this.file('keys.json')),
      'corvin.plugins/corvin_biometric_auth': biometrics(this.file('biometrics.json'), this.sensor, traits),
      applications: applications(this.outside),
      'corvin.plugins/corvin_app_rate': store(this.outside),
      'corvin.plugins/corvin_app_settings': {
        openAppSystemSettings: method({}, () => {
          this.outside.open('settings', 'The phone would show the settings of this application.');
          return true;
        }),
      },
      'corvin.plugins/corvin_geolocator': geolocator(this.whereabouts),
      corvin_gms_hms_detector: mobileServices(traits),
      'corvin.plugins/corvin_qr_reader_camera': camera(this.permissions),
      'corvin.plugins/corvin_qr_reader_image': qrImageReader(this.gallery),
      gallery: gallery(this.gallery, this.permissions),
      device: device(traits, own),
      screen,
      push: push(this.messages, this.topics, pushToken),
      'quick-actions': quickActions(this.chosenShortcuts, (shortcuts) => {
        this.shortcuts = shortcuts;
      }),
      links: links(this.outside),
      clipboard: clipboard(this.outside),
      share: share(join(folder, 'documents'), this.outside),
      documents: documents(join(folder, 'documents'), this.outside),
    };
    if (values.pushService)
      void hearPushMessages(values.pushService, pushToken, this.closing.signal, (message) =>
        this.push(message),
      );
  }

  /** For an application in this process, such as a test. */
  host(): Host {
    if (!this.local) {
      this.local = new LocalHost(this);
      this.enter(this.local);
    }
    return this.local;
  }

  run(channel: string, method: string, args: Record<string, unknown>, call: Call): Promise<unknown> {
    return answer(this.channels, channel, method, args, call);
  }

  /** A page begins, also one that was loaded anew: it hears of messages once it asks for them. */
  enter(page: Page): void {
    if (!this.running) this.state = 'resumed';
    this.leave(page);
    this.pages.add(page);
  }

  leave(page: Page): void {
    this.pages.delete(page);
    this.messages.leave(page);
    this.chosenShortcuts.leave(page);
  }

  get running(): boolean {
    return this.pages.size > 0;
  }

  lifecycle(state: Lifecycle): void {
    this.state = state;
    for (const page of this.pages) page.tell('lifecycle', state);
  }

  /** Whether the application used the key; a phone leaves the application otherwise. */
  async pressBack(): Promise<boolean> {
    for (const page of [...this.pages].reverse()) if ((await page.ask('back')) === true) return true;
    return false;
  }

  /** A message arrives: the application in front has it at once, else a notice waits in the tray. */
  push(message: PushMessage): void {
    if (this.running && this.state === 'resumed') {
      this.messages.deliver({ event: 'onMessage', message });
      return;
    }
    const notice = noticeOf(message);
    this.tray.push(notice);
    console.log(`Notice: ${notice.title}. ${notice.body}\nTap it with: npm run phone -- tap`);
  }

  /** Brings the application to the front with the message of a notice, or is what starts it. */
  tap(notice: Notice): void {
    const at = this.tray.indexOf(notice);
    if (at < 0) return;
    this.tray.splice(at, 1);
    const event = this.running ? 'onResume' : 'onLaunch';
    if (this.running) this.lifecycle('resumed');
    this.messages.deliver({ event, message: notice.message });
  }

  chooseShortcut(type: string): void {
    if (this.running) this.lifecycle('resumed');
    this.chosenShortcuts.deliver(type);
  }

  /** What the sensor answers from now on, instead of asking. */
  finger(finger: Finger): void {
    this.sensor.set(finger);
  }

  /** Ends what is running and waits until all that was to be kept is kept. */
  async close(): Promise<void> {
    this.closing.abort();
    for (const page of [...this.pages]) page.close();
    await Promise.all(this.files.map((file) => file.settled()));
  }

  private file(name: string): KeptTexts {
    const file = new KeptTexts(join(this.folder, name));
    this.files.push(file);
    return file;
  }
}
