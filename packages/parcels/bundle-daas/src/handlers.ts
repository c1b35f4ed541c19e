import {regEffect} from '@lmco/core-runtime';
import type {CheckoutOption, DaasAddress, PointFields} from '@lmco/smodule-daas-select-address';
import {
  approveClaim,
  claimMsgs,
  clearPoints,
  continueCallInBackground,
  fillPoints,
  offerClaim,
} from '@lmco/smodule-daas-select-address';
import {ClaimCaller} from './checkout/claim-caller';
import type {PointSnapshot} from './points/daas-point';
import {EMPTY_FIELDS} from './points/daas-point';
import {PointRepository} from './points/point-repository';
import {PointService} from './points/point-service';

const toFields = (option: CheckoutOption = {}): PointFields => {
  const {sflat = '', entrance = '', intercom = '', floor = '', phone = '', comment = ''} = option;
  return {...EMPTY_FIELDS, sflat, entrance, intercom, floor, phone, comment};
};

const toSnapshot = (address: DaasAddress | undefined, option?: CheckoutOption): PointSnapshot | null => {
  if (!address) return null;
  const {lat, lon, displayText, address: parts} = address;
  const isKnown = Boolean(displayText || parts);
  return {
    point: {lat, lon},
    data: isKnown ? {displayText, address: parts} : null,
    fieldValues: toFields(option),
    displayText: displayText ?? '',
  };
};

regEffect(fillPoints, ({data: {addressFrom, addressTo, checkoutOptions}}) => {
  const {from, to} = PointService.shared;
  from.reset(toSnapshot(addressFrom, checkoutOptions?.from));
  to.reset(toSnapshot(addressTo, checkoutOptions?.to));
});

regEffect(clearPoints, () => {
  PointService.shared.reset();
  PointRepository.shared.clear();
});

regEffect(offerClaim, async ({data: {order, openedAt}}, dispatch) => {
  const offer = await ClaimCaller.shared.offer(order, openedAt);
  dispatch(offer.type === 'offered' ? claimMsgs.claimCreated(offer.answer) : claimMsgs.callEnded(offer));
});

regEffect(approveClaim, async ({data: {id, price}}, dispatch) =>
  dispatch(claimMsgs.callEnded(await ClaimCaller.shared.approve(id, price))),
);

regEffect(continueCallInBackground, () => ClaimCaller.shared.dispose());
