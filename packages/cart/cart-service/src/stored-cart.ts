import type {AnswerType, Effects} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import type {StoredText} from '@lmco/core-storage';
import {makeDeleteItemEffect, makeGetItemEffect, makeSetItemEffect} from '@lmco/core-storage';
import {convertAddressDtoToAddress, convertCartToCartLightWithAuthFlag} from './convert';
import type {CartLight, StoredCart} from './records';
import {AddressDTOSchema} from './server';

const KEY = '@varud/cachedCart_v2';

const StoredSchema = z.object({
  cart: z.nullable(
    z.object({
      uuid: z.string(),
      address: z.nullish(AddressDTOSchema),
      isAnonymousCart: z.boolean(),
      isUntouched: z.optional(z.boolean()),
      isMergeUnanswered: z.optional(z.boolean()),
    }),
  ),
});

export const getPersistedCartFx = (resultMsgType: AnswerType<StoredText>): Effects =>
  makeGetItemEffect({key: KEY, resultMsgType});

/** Stores the cart, or removes the stored one if there is no cart. */
export const persistCartFx = (
  cart: CartLight | null,
  isAuthorized: boolean,
  {isUntouched, isMergeUnanswered}: Pick<StoredCart, 'isUntouched' | 'isMergeUnanswered'> = {},
): Effects =>
  cart
    ? makeSetItemEffect({
        key: KEY,
        item: JSON.stringify({
          cart: {
            ...convertCartToCartLightWithAuthFlag(cart, isAuthorized),
            isUntouched: isUntouched || undefined,
            isMergeUnanswered: isMergeUnanswered || undefined,
          },
        }),
      })
    : makeDeleteItemEffect({key: KEY});

/** Returns null if the stored text is damaged or comes from an incompatible version of the app. */
export const readStoredCart = (text: string | null): StoredCart | null => {
  const cart = z.readJSON(StoredSchema, text)?.cart;
  if (!cart) return null;
  const {address, ...others} = cart;
  return {...others, address: convertAddressDtoToAddress(address)};
};
