import type { BankApp, Core } from '../core.ts';
import { answer, bodyOf, noContent, worldOf } from '../core.ts';
import type { WaitingAuthorization } from '../data/waiting.ts';
import type { World } from '../data/world.ts';
import { listAnswer } from '../query.ts';

/** What was begun in the web banking and waits for the customer's word, or has had it. */
export function approvalRoutes(app: BankApp, core: Core): void {
  const { approvals, documents } = core;

  const shown = ({ profile }: World, waiting: WaitingAuthorization, signing: [string, string][] = []) => ({
    ...waiting,
    status: approvals.statusOf(waiting),
    currentTime: Math.floor(Date.now() / 1000),
    specification: [['modulo', profile.key], ...signing].map(([key, value]) => ({ key, value })),
  });

  app.get('/restapi/authorization/index', (c) => {
    const world = worldOf(core, c);
    const rows = world.waiting.all().sort((first, second) => second.createDate - first.createDate);
    return listAnswer(
      'Details',
      rows.map((waiting) => shown(world, waiting)),
      c.var.record.query,
    );
  });

  app.get('/restapi/authorization/:type/:signId/details', (c) => {
    const world = worldOf(core, c);
    const waiting = world.waiting.get(c.req.param('signId'));
    if (String(waiting?.type) !== c.req.param('type')) return noContent();
    const document = { title: 'Treść dyspozycji', value: documentOf(), format: 'HTML_URL' };
    const whole = { ...waiting!, payload: [...waiting!.payload, document] };
    if (approvals.statusOf(whole) !== 'ACTIVE') return answer(shown(world, whole));
    const { signType, challenge } = approvals.open(world, whole, c.var.caller.device);
    return answer(
      shown(world, whole, [
        ['signType', signType],
        ['challenge', challenge],
      ]),
    );
  });

  app.post('/restapi/mobile-qr-login/prepare', (c) => {
    const login = approvals.findLogin(bodyOf(c).code, worldOf(core, c), c.var.caller.device);
    return login ? answer(login) : noContent();
  });

  function documentOf(): string {
    const page =
      '<p>Dyspozycja złożona w Tallo Web.</p>' +
      '<p>Jeśli to nie Ty, odrzuć ją i zadzwoń na infolinię: <b>+48 12 000 47 00</b>.</p>';
    const path = documents.add({
      name: 'dyspozycja.html',
      type: 'text/html; charset=utf-8',
      content: Buffer.from(page),
    });
    return `https://${core.address}/${path}`;
  }
}
