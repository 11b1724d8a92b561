import { type Channel, method } from '../channel.ts';
import type { Outside } from '../outside.ts';

export function store(outside: Outside): Channel {
  return {
    openStore: method(
      { storeApplicationId: 'text', storeName: 'text' },
      ({ storeApplicationId, storeName }) => {
        const page = `${storeName}:${storeApplicationId}`;
        outside.open(page, `The store would show ${page}.`);
        return page;
      },
    ),
  };
}
