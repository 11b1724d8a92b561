import { createContext, type ReactNode, useContext, useState } from 'react';

/** Whether something of the carousel's page can be seen. */
export const SeenContext = createContext(true);

/** What takes time to make or to load: it comes once the customer sees its page, and stays. */
export function WhenSeen({ children }: { children: ReactNode }) {
  const isSeen = useContext(SeenContext);
  const [wasSeen, setSeen] = useState(isSeen);
  if (isSeen && !wasSeen) setSeen(true);
  return wasSeen && children;
}
