import { afterEach, describe, expect, it } from 'vitest';
import { openWorld, type World } from '../../../test/world.ts';
import { appBloc } from '../../core/appBloc.ts';
import { appContext } from '../../core/appContext.ts';
import { HostError } from '../../platform/host.ts';
import { DeviceLocationBloc, LocationErrorState, LocationFoundState } from './deviceLocationBloc.ts';
import { type MapMode, MapsLauncher } from './mapsLauncher.ts';

let world: World;
afterEach(() => world.close());

const huawei = { googleServices: false, huaweiServices: true };

async function start(storeType: string, device = {}): Promise<void> {
  world = await openWorld({ device });
  world.settings.BANK_APP_STORE_TYPE = storeType;
  await appBloc().start({ retries: 0 });
}

describe('the position', () => {
  const ask = async () => {
    const bloc = new DeviceLocationBloc();
    await bloc.locate();
    return bloc.currentState;
  };

  it.each([
    ['google_play', {}, 'LocationFoundState'],
    ['google_play', huawei, 'LocationErrorState'],
    ['app_gallery', huawei, 'LocationFoundState'],
    ['app_store', {}, 'LocationFoundState'],
    ['another_store', {}, 'LocationErrorState'],
  ])('for the build of %s on a phone with %j: %s', async (storeType, device, state) => {
    await start(storeType, device);
    expect((await ask())?.constructor.name).toBe(state);
  });

  it('is not asked for again when the customer has refused, and is missing when positioning is off', async () => {
    await start('google_play');
    world.phone.whereabouts.permission = 'denied';
    expect((await ask())?.constructor.name).toBe('LocationUnavailableState');
    world.phone.whereabouts.permission = 'granted';
    world.phone.whereabouts.isOn = false;
    expect((await ask())?.constructor.name).toBe('LocationUnavailableState');
  });

  it('is found once the phone can tell again how it is asked', async () => {
    await start('google_play');
    let isAsked = false;
    world.phoneAnswers('isGMS', () => {
      if (isAsked) return undefined;
      isAsked = true;
      throw new HostError('failed', '');
    });
    const bloc = new DeviceLocationBloc();
    await bloc.locate();
    expect(bloc.currentState).toBeInstanceOf(LocationErrorState);
    await bloc.locate();
    expect(bloc.currentState).toBeInstanceOf(LocationFoundState);
  });

  it('is the last one known when the phone finds no new one', async () => {
    await start('google_play');
    world.phoneAnswers('getCurrentLocation', () => null);
    const { position } = world.phone.whereabouts;
    expect(await ask()).toEqual(new LocationFoundState(position));
  });
});

describe('the way to a place', () => {
  const place = { latitude: 50.0474, longitude: 19.9617 };

  async function navigate(mode: MapMode, missing: string[] = []): Promise<string[]> {
    world.phoneAnswers('open', ({ url }) =>
      missing.some((start) => String(url).startsWith(start)) ? false : undefined,
    );
    if (!(await MapsLauncher.navigateDirectly(place))) await MapsLauncher.navigateTo(place, mode);
    return world.phone.outside.opened;
  }

  it.each([
    ['google_play', [], 'google.navigation:q=50.0474,19.9617&mode=w'],
    ['google_play', ['google.navigation'], 'geo:50.0474,19.9617'],
    ['app_gallery', [], 'geo:50.0474,19.9617'],
    ['app_store', [], 'https://maps.example/?q=50.0474,19.9617'],
  ])('opens for %s, without %j, %s', async (storeType, missing, link) => {
    await start(storeType);
    appContext().settings.webMapAddress = 'https://maps.example/';
    expect(await navigate('walking', missing)).toEqual([link]);
  });

  it('fails when nothing on the phone leads there', async () => {
    await start('google_play');
    await expect(navigate('driving', ['google.navigation', 'geo'])).rejects.toThrow('Cannot launch maps');
  });
});
