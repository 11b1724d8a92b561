import type { Core } from './core.ts';
import { momentOf } from './data/days.ts';
import type { PushService } from './pushService.ts';

export interface PushNote {
  title: string;
  body: string;
  /** What a tap on the notice opens; the message itself unless told. */
  data?: { category: string } & Record<string, string>;
}

/** Sends messages to the customer's phones, and keeps them for the application to show later. */
export class Push {
  constructor(
    private readonly core: Pick<Core, 'state' | 'worlds'>,
    private readonly service: PushService,
  ) {}

  /** Goes to all phones unless told. Answers the `pushId` under which the message is kept. */
  send(profile: string, { title, body, data }: PushNote, devices = this.core.state.data.devices): number {
    const world = this.core.worlds.get(profile)!;
    const id = this.core.state.nextId();
    world.pushMessages.put({
      mobilePushId: id,
      title,
      message: body,
      creationDate: momentOf(new Date()),
    });
    world.touch('mobilePush');
    this.core.state.save();
    const itself = { category: 'NOTIFICATIONS', modulo: profile, pushId: String(id) };
    for (const { pushToken } of devices)
      if (pushToken)
        this.service.deliver(pushToken, { id, notification: { title, body }, data: data ?? itself });
    return id;
  }
}
