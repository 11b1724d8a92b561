import { randomBytes } from 'node:crypto';
import type { Call } from './channel.ts';

/** What the person does: the right finger, the cancel button, a finger that the phone does not know. */
export type Finger = 'confirm' | 'cancel' | 'fail';

export interface SensorTexts {
  title: string;
  reason: string;
  hint: string;
  cancelButton: string;
}

interface Question {
  texts: SensorTexts;
  answer: (finger: Finger) => void;
}

/** The fingerprint sensor. It asks in a window of the host, until somebody sets what it answers. */
export class Sensor {
  private readonly questions = new Map<string, Question>();
  private always: Finger | null = null;

  ask(texts: SensorTexts, call: Call): Promise<Finger> {
    if (this.always) return Promise.resolve(this.always);
    const id = randomBytes(16).toString('hex');
    call.signal.addEventListener('abort', () => this.questions.delete(id), { once: true });
    return new Promise((resolve) => {
      this.questions.set(id, { texts, answer: resolve });
      call.page.tell('sensor', `/sensor?question=${id}`);
    });
  }

  /** Answers what is being asked, and from now on everything at once. */
  set(finger: Finger): void {
    this.always = finger;
    for (const id of [...this.questions.keys()]) this.answer(id, finger);
  }

  textsOf(id: string): SensorTexts | undefined {
    return this.questions.get(id)?.texts;
  }

  answer(id: string, finger: Finger): void {
    this.questions.get(id)?.answer(finger);
    this.questions.delete(id);
  }
}
