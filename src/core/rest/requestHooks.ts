import type { RestErrorBody } from '../../api/restError.ts';
import type { RestRequest } from '../../api/restRequest.ts';
import type { RestResponse } from './restResponse.ts';

/** Completes a request from what the application knows, and signs it. */
export type RequestPreparer = (request: RestRequest) => Promise<void>;
/** The application's answer to failures that concern all of it: an ended session, maintenance. */
export type ErrorHook = (request: RestRequest, response: RestResponse<RestErrorBody>) => Promise<void>;

/** The application's own part in every request, installed at its start. */
export const RestRequestHooks = {
  preparer: null as RequestPreparer | null,
  errorHook: null as ErrorHook | null,

  installRequestPreparer(preparer: RequestPreparer): void {
    RestRequestHooks.preparer = preparer;
  },

  installErrorHook(hook: ErrorHook): void {
    RestRequestHooks.errorHook = hook;
  },
};
