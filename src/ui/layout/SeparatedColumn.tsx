import { Children, Fragment, isValidElement, type ReactNode } from 'react';
import { AppDivider } from './AppDivider.tsx';

interface SeparatedColumnProps {
  /** Stands between two of them; a hairline by itself. */
  separator?: ReactNode;
  className?: string;
  children: ReactNode;
}

/** Puts something between its children, and nothing around them. Those that show nothing do not count. */
export function SeparatedColumn({ separator = <AppDivider />, className, children }: SeparatedColumnProps) {
  return (
    <div className={className}>
      {Children.toArray(children).map((child, index) => (
        <Fragment key={isValidElement(child) ? child.key : index}>
          {index > 0 && separator}
          {child}
        </Fragment>
      ))}
    </div>
  );
}
