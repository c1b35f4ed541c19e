import type {AnswerType} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';
import type {CardForm} from '../card';

export const effects = e.effects(
  {
    CreateCardCrypto: e.payload<{
      readonly cardForm: CardForm;
      readonly resultMsg: AnswerType<string | null>;
      /** Identifies the shop to the gateway. The built-in encryption uses it as the public key. */
      readonly merchantPublicId: string;
    }>(),
  },
  'effects-crypto',
);

export const makeCreateCardCryptoEffect = effects.CreateCardCrypto;
