import { Component, createRef, type ReactNode } from 'react';
import { scrollerOf } from './nearness.ts';
import css from './SteadyRows.module.css';

interface SteadyRowsProps {
  /** Boxes with rows. */
  children: ReactNode;
}

/** The rows in sight, each with its lower edge: what stands over a row, such as its day, comes and goes. */
type Sight = { row: Element; end: number }[];

/**
 * Keeps what the customer sees in its place when something above it comes, goes, or gets another height. The engine of
 * iPhones does nothing of the kind, and others hold on to the wrong things.
 */
export class SteadyRows extends Component<SteadyRowsProps> {
  private readonly list = createRef<HTMLDivElement>();

  /** Where the rows in sight are, or the last one above; none while the list begins in sight: new rows show there. */
  override getSnapshotBeforeUpdate(): Sight {
    const list = this.list.current!;
    const top = this.topOfSight;
    if (list.getBoundingClientRect().top >= top) return [];
    const rows = [...list.children].flatMap((box) => [...box.children]);
    const first = rows.findIndex((row) => row.getBoundingClientRect().bottom > top);
    return rows.slice(first).map((row) => ({ row, end: row.getBoundingClientRect().bottom }));
  }

  override componentDidUpdate(_props: SteadyRowsProps, _state: unknown, sight: Sight): void {
    const list = this.list.current!;
    const kept = sight.find(({ row }) => row.isConnected);
    let shift = kept ? kept.row.getBoundingClientRect().bottom - kept.end : 0;
    // A list that begins anew does so at its top.
    if (!list.hasChildNodes()) shift = Math.min(list.getBoundingClientRect().top - this.topOfSight, 0);
    if (Math.abs(shift) >= 1) this.scroller!.scrollTop += shift;
  }

  override render(): ReactNode {
    return (
      <div ref={this.list} className={css.list}>
        {this.props.children}
      </div>
    );
  }

  private get scroller(): Element | null {
    return scrollerOf(this.list.current!);
  }

  private get topOfSight(): number {
    return this.scroller?.getBoundingClientRect().top ?? 0;
  }
}
