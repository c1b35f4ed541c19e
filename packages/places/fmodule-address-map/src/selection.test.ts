import {ESourcePickup} from '@lmco/smodule-analytics';
import {expect, it} from 'vitest';
import {makeSelection} from './selection';

const shipAddress = {city: 'Кленовск', street: 'улица Мира', building: '1', lat: 56.5, lon: 45};

it.each([
  ['pickup', false, ESourcePickup.PICKUP_DEEPLINK, 'pickup'],
  ['all', false, ESourcePickup.ADDRESS_UNDELIVERY, 'all'],
  ['all', true, undefined, 'all'],
  [undefined, true, undefined, ''],
])(
  'reports a link for "%s" to analytics, but doesn\'t filter the stores',
  (labelCode, isDeliveryPossible, sourcePickup, fromDeeplink) => {
    const selection = makeSelection({shipAddress, params: {labelCode, storeType: 'zoo'}, isDeliveryPossible});
    expect(selection).toMatchObject({shipAddress, storeType: 'zoo', labelCode: ''});
    expect(selection.analyticsParams).toEqual({source: 'address_selection', sourcePickup, fromDeeplink});
  },
);
