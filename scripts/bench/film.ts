import type { Locator, Page } from '@playwright/test';
import { PNG } from 'pngjs';

/** When the screen answers a tap, and when it stands still, in milliseconds after the tap. */
export interface Seen {
  first: number;
  still: number;
}

/** Longer than any page takes to come to rest. */
const watched = 2500;

interface Frame {
  png: string;
  at: number;
}

/**
 * Taps the button and films what comes. Nothing asks the page meanwhile: that would take its time. A key of the PIN acts
 * at the touch, all others when the finger leaves.
 */
export async function filmTap(page: Page, button: Locator, atTouch = false): Promise<Seen> {
  await button.scrollIntoViewIfNeeded();
  const { x, y, width, height } = (await button.boundingBox())!;
  await page.mouse.move(x + width / 2, y + height / 2);
  const frames: Frame[] = [];
  const tools = await page.context().newCDPSession(page);
  tools.on('Page.screencastFrame', ({ data, metadata, sessionId }) => {
    frames.push({ png: data, at: metadata.timestamp! * 1000 });
    void tools.send('Page.screencastFrameAck', { sessionId });
  });
  await tools.send('Page.startScreencast', { format: 'png', maxWidth: 360, maxHeight: 740 });
  if (!atTouch) {
    // How the button looks under the finger does not count as an answer.
    await page.mouse.down();
    await page.waitForTimeout(300);
  }
  const tapped = Date.now();
  if (atTouch) await page.mouse.down();
  await page.mouse.up();
  await page.waitForTimeout(watched);
  await tools.send('Page.stopScreencast');
  await tools.detach();

  const changes = changesOf(frames).filter(({ at }) => at > tapped);
  const after = (change: Change | undefined) => (change ? change.at - tapped : watched);
  return {
    first: after(changes.find(({ share }) => share > 0.0005)),
    // A caret or the dots of a spinner are no movement.
    still: after(changes.findLast(({ share }) => share > 0.006)),
  };
}

interface Change {
  at: number;
  /** The part of the screen that has changed, from 0 to 1. */
  share: number;
}

function changesOf(frames: readonly Frame[]): Change[] {
  const pictures = frames.map(({ png }) => PNG.sync.read(Buffer.from(png, 'base64')).data);
  return frames
    .slice(1)
    .map(({ at }, index) => ({ at, share: difference(pictures[index]!, pictures[index + 1]!) }));
}

function difference(one: Buffer, other: Buffer): number {
  let changed = 0;
  for (let at = 0; at < one.length; at += 4)
    if (
      Math.abs(one[at]! - other[at]!) +
        Math.abs(one[at + 1]! - other[at + 1]!) +
        Math.abs(one[at + 2]! - other[at + 2]!) >
      12
    )
      changed += 4;
  return changed / one.length;
}
