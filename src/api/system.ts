import { RewsVersions } from '../models/rews.ts';
import { AppVersionsModel, FeatureFlagsModel } from '../models/system.ts';
import { RestRequest } from './restRequest.ts';

export const fetchSystemFeatures = () =>
  RestRequest.create('system', FeatureFlagsModel).setPathSuffix('features').setQuiet();

export const fetchAppVersions = () =>
  RestRequest.create('system', AppVersionsModel).setPathSuffix('mobile').setQuiet();

export const fetchRewsVersions = () =>
  RestRequest.create('rews', RewsVersions).setPathSuffix('full').setCacheEnabled(false).setQuiet();

/** The customer's rights as the bank's own JSON text, which the device keeps. */
export const fetchAccessRights = () => RestRequest.create('acl', 'text').setCacheEnabled(false).setQuiet();
