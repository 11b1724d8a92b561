import { FinalActionsBar } from '../../ui/bars/FinalActionsBar.tsx';
import type { ActionItem, ActionList } from './actionList.ts';
import { useProductActions } from './useProductActions.ts';

interface ActionButtonBarProps<T extends ActionItem> {
  list: ActionList<T>;
  /** What the actions are for. */
  item: T;
  className?: string;
}

/** What the customer can do with an item, where tiles have no room: one button, and the others behind "more". */
export function ActionButtonBar<T extends ActionItem>({ list, item, className }: ActionButtonBarProps<T>) {
  const { loaded, run } = useProductActions(list, item);
  // The main button is the last one: none takes its place while a finger is on its way.
  const offered = loaded?.isSettled ? loaded.chosen.filter((action) => !loaded.unknown.includes(action)) : [];
  return (
    <FinalActionsBar
      className={className}
      actions={offered.map((action) => ({
        label: action.title.toLocaleUpperCase('pl'),
        colour: action.revokes ? 'failure-background' : undefined,
        onPress: () => void run(action),
      }))}
    />
  );
}
