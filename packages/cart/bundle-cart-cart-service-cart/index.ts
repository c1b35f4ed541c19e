export {waitUntil} from '@lmco/core-runtime';
export {ECartSource, EProductDefaultAlgorithm} from '@lmco/smodule-analytics';
export {
  cartAuthCoordinatorPublicApi,
  setCartAuthCoordinatorDeps,
  spawnCartAuthCoordinator,
} from '@lmco/smodule-cart-auth-coordinator';
export {CartScreenNames, definitionId} from './src/ids';
export type {CartNode} from './src/nodes/node';
export {ENodeTypes, EPickupNotificationType, EShipmentType} from './src/nodes/node';
export {makeNavigateToCartEffect, resetCartStackInRootStackRoutes} from './src/stack/routes';
