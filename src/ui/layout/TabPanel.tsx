import type { ReactNode } from 'react';
import type { TabChoice } from '../bars/useTabs.ts';

interface TabPanelProps {
  choice: TabChoice;
  className?: string;
  children: ReactNode;
}

/** What the chosen tab shows. Another tab begins anew. */
export function TabPanel({ choice: { chosen, tabId, panelId }, className, children }: TabPanelProps) {
  return (
    <div key={chosen} id={panelId} className={className} role="tabpanel" aria-labelledby={tabId(chosen)}>
      {children}
    </div>
  );
}
