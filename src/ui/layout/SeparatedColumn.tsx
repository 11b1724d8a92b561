import { Children, Fragment, isValidElement, type ReactNode } from 'react';
import { AppDivider } from './AppDivider.tsx';

interface SeparatedColumnProps {
  /** Stands between two children; a hairline by itself. */
  separator?: ReactNode;
  className?: string;
  children: ReactNode;
}

/** Puts something between its children, and nothing around them. Those that show nothing do not count. */
export function SeparatedColumn({ separator = <AppDivider />, className, children }: SeparatedColumnProps) {
  const shown = Children.toArray(children);
  const keys = shown.map((child) => (isValidElement(child) ? child.key : null));
  return (
    <div className={className}>
      {shown.map((child, index) => (
        // Items share a key where the bank gives them no number: of such ones React would leave some behind.
        <Fragment key={keys.indexOf(keys[index]!) === index ? keys[index] : index}>
          {index > 0 && separator}
          {child}
        </Fragment>
      ))}
    </div>
  );
}
