import type { Core } from './core.ts';
import { isIn } from './data/orderStates.ts';
import { type Order, signers } from './data/orders.ts';
import { people } from './data/people.ts';
import type { World } from './data/world.ts';
import { ordersIn, packageRecords, soundOrders } from './packages.ts';
import { setSignature, signaturesNeeded } from './signatures.ts';

/** Signs for the studio beside the customer. */
const colleague = people.potter.name;

/** How long it takes until she has seen what the customer signed. */
const patienceMs = 60_000;

/** What is signed as one: an order, or a package. */
interface Paper {
  id: number;
  name: string;
  orders: Order[];
}

const papersOf = (world: World): Paper[] => [
  ...world.orders.all().flatMap((order) => {
    return order.packageId === null ? { id: order.orderId, name: order.title, orders: [order] } : [];
  }),
  ...packageRecords(world).map(({ packageId: id, name }) => ({ id, name, orders: ordersIn(world, id) })),
];

function awaitsColleague(world: World, { orders }: Paper): boolean {
  const order = orders.find((one) => isIn(one, 'new', 'partlySigned'));
  return (
    order !== undefined && !(order.clientSign & signers.colleague) && signaturesNeeded(world, orders) > 1
  );
}

/** Signs what needs two people, and answers the names of all that. */
export function signAsColleague(core: Core, isMeant: (paper: Paper) => boolean): string[] {
  const world = [...core.worlds.values()].find(({ profile }) => profile.corporate)!;
  const papers = papersOf(world).filter((paper) => awaitsColleague(world, paper) && isMeant(paper));
  for (const { name, orders } of papers) {
    const needed = signaturesNeeded(world, orders);
    setSignature(world, soundOrders(world, orders), signers.colleague, { isSigned: true, needed });
    core.push.send(world.profile.key, { title: `Podpisuje także ${colleague}`, body: name });
  }
  return papers.map(({ name }) => name);
}

/** What the customer has signed is signed by the colleague, too, a while later. */
export function letColleagueWork(core: Core): void {
  const seen = core.state.data.ledger.filter(({ time }) => time < Date.now() - patienceMs);
  const signed = new Set(seen.flatMap(({ action, subject }) => (action === 'signed' ? subject : [])));
  if (signed.size === 0) return;
  signAsColleague(
    core,
    ({ id, orders }) => signed.has(id) && orders.some(({ clientSign }) => clientSign & signers.customer),
  );
}
