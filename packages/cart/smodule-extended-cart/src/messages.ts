import type {CartHttpSchema, RteExtension, RteExtensionHttpSchema} from '@lmco/cart-service';
import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type * as z from '@lmco/core-schema';
import type {OrderHttpSchema} from '@lmco/smodule-current-order';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {Subscriber} from './state';

/** Each response has the uuid of the cart that was requested. */
type Answer<Schema extends {readonly shape: z.AnySchema}> = HttpAnswer<z.infer<Schema['shape']>, string>;

export const msgs = m.messages({
  startLoadingExtendedCart: m.payload('void'),
  refreshLoadingExtendedCart: m.payload('void'),
  finishExtendedCart: m.payload<Answer<typeof CartHttpSchema>>(),
  addSubscriberCart: m.payload<Subscriber>(),
  removeSubscriberCart: m.payload<Pick<Subscriber, 'moduleId'>>(),

  addSubscriberClusterCart: m.payload<Subscriber>(),
  startDeletingCluster: m.payload<{readonly clusterId: string}>(),
  finishDeletingCluster: m.payload<Answer<typeof CartHttpSchema>>(),

  addSubscriberRTE: m.payload<Subscriber>(),
  startChangingCutlery: m.payload<{readonly rteExtensions: readonly RteExtension[]}>(),
  finishChangingCutlery: m.payload<Answer<typeof RteExtensionHttpSchema>>(),

  addSubscriberToStartCheckout: m.payload<Subscriber>(),
  startCheckoutInitialization: m.payload<{readonly clusterIds: readonly string[]}>(),
  finishCheckoutInitialization: m.payload<Answer<typeof OrderHttpSchema>>(),
});
export type Msg = MessageOf<typeof msgs>;
