import {NativePackagesPlatform, regNativePackages} from '@lmco/core-device';
import {regEffect} from '@lmco/core-runtime';
import {effects} from './effects';
import {encryptForGateway} from './encrypt-for-gateway';

// A build with the gateway's own SDK registers that one instead.
if (!NativePackagesPlatform.cloudPayments) {
  regNativePackages({
    cloudPayments: {
      version: '1.0.0',
      module: {
        createCrypto: async (cardNumber, expiryDate, cvc, merchantPublicId) =>
          encryptForGateway(JSON.stringify({cardNumber, expiryDate, cvc}), merchantPublicId),
      },
    },
  });
}

regEffect(effects.CreateCardCrypto, async ({data}, dispatch) => {
  const {cardForm, resultMsg, merchantPublicId} = data;
  const {cardNumber, expiryDate, cvc} = cardForm;
  let cryptogram: string | null | undefined;
  try {
    cryptogram = await NativePackagesPlatform.cloudPayments?.module.createCrypto(
      cardNumber,
      expiryDate,
      cvc,
      merchantPublicId,
    );
  } catch {
    // Don't report the error, because it could contain the card data.
  }
  dispatch({type: resultMsg, data: cryptogram || null});
});
