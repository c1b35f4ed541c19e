export {
  isOruError,
  makeSharedSavingsOru,
  publicSavingsORUApi,
  spawnSavingsOruModule,
} from './src/account/messages';
export {createOlvaContainer} from './src/analytics';
export {spawnSavingIdAppTokenModule} from './src/app-token/messages';
export {AppleIdAuthState, makeAppleIdAuthEffect} from './src/apple-id/messages';
export {publicOlvaAttachApi} from './src/attach/messages';
export {makeOpenTargetEffect, toTargetLink} from './src/auto/target';
export {makeGetVerifyParamsEffect, makeGoToPartnerSSO, makeSetUrlEffect} from './src/client/effects';
export {MODAL_OLVA_ATTACH_DIALOG, ORU_SCREENS} from './src/ids';
export {makeInitSavingsIdModuleMsg} from './src/saving-id/messages';
export {SavingIdAuthState} from './src/saving-id/state';
export {makeOlvaIdStart} from './src/start';
