import type {Effects, Env} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import {publicShelvesApi} from '@lmco/smodule-shelves';
import {publicStoreScreenBootstrapApi as bootstrap} from '@lmco/smodule-store-screen-bootstrap';
import {msgs} from './messages';

const SPAWN_MESSAGES = [
  ['heroBanner', msgs.heroBannerSpawned],
  ['widgets', msgs.widgetsSpawned],
  ['comboLunch', msgs.comboLunchSpawned],
  ['restaurants', msgs.restaurantsSpawned],
] as const;

/** Starts all parts that the screen shows for an address. Each part reports when it has started. */
export const loadParts = (shippingAddress: ShipAddress, {id}: Env): Effects => [
  publicShelvesApi.spawnModule({shippingAddress}),
  bootstrap.loadForShippingAddress(shippingAddress),
  ...SPAWN_MESSAGES.map(([module, {type}]) =>
    bootstrap.getModuleSpawnResult({module, instanceId: id, resultMsg: type}),
  ),
];
