import type { BankApp, Core } from '../core.ts';
import { answer, bodyOf } from '../core.ts';

/** The steps of every signature: it starts, and ends with the customer's proof, his refusal or a plain yes. */
export function authorizationRoutes(app: BankApp, core: Core): void {
  const { authorizations } = core;

  app.post('/restapi/authorization/:type/:id/start', (c) => {
    const { type, id } = c.req.param();
    const { device, profile } = c.var.caller;
    return answer(authorizations.start(type, id, device, profile, bodyOf(c).button));
  });

  app.post('/restapi/authorization/:type/:id/finish', (c) => {
    const { type, id } = c.req.param();
    const { device, profile } = c.var.caller;
    const { response, rejection } = bodyOf(c);
    if (rejection === true) {
      authorizations.reject(type, id, profile);
      return answer({ status: true });
    }
    return answer(authorizations.finish(type, id, device, profile, response));
  });

  app.post('/restapi/authorization/:type/:id/confirm', (c) => {
    const { type, id } = c.req.param();
    const { action, button } = bodyOf(c);
    authorizations.confirm(type, id, c.var.caller.profile, action, button);
    return answer({ status: true });
  });
}
