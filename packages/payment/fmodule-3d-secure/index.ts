export type {Flags as ThreeDSecureFlags} from './src/ids';
export {definitionId, THREE_D_SECURE_SCREEN} from './src/ids';
export type {ConfirmationHttpSchema} from './src/server';
