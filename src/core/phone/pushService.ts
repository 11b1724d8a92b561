import { mobileServices } from '../../platform/mobileServices.ts';
import { type PushHandlers, pushClient } from '../../platform/push.ts';
import { appContext } from '../appContext.ts';

/** One maker's push messaging. */
export interface PushService {
  configure(handlers: PushHandlers): Promise<void>;
  requestPermissions(): Promise<void>;
  getToken(): Promise<string | null>;
  providerName(): Promise<string>;
  subscribe(topic: string): Promise<void>;
  unsubscribe(topic: string): Promise<void>;
}

const GmsPushService: PushService = { ...pushClient, providerName: async () => 'GMS' };

const notImplemented = async () => {
  throw new Error('Not implemented.');
};

/** There are no messages on phones with Huawei's services. */
const HmsPushService: PushService = {
  configure: notImplemented,
  requestPermissions: notImplemented,
  getToken: notImplemented,
  providerName: notImplemented,
  subscribe: notImplemented,
  unsubscribe: notImplemented,
};

/** The store that a build is for decides which services it may use. */
export async function createPushService(): Promise<PushService> {
  const { storeType } = appContext();
  if (storeType === 'app_store') return GmsPushService;
  if (storeType === 'google_play' && (await mobileServices.isGms())) return GmsPushService;
  if (storeType === 'app_gallery' && (await mobileServices.isHms())) return HmsPushService;
  throw new Error('No push service available as no known mobile services available.');
}
