import type {ShippingPartner} from './server';
import {ShippingTeamMemberRoles} from './server';
import {t} from './texts';

/** Returns what a person has done for the order. */
export const describeActivity = ({role}: Pick<ShippingPartner, 'role'>): string =>
  t(role === ShippingTeamMemberRoles.DRIVER ? 'partnerActivity.driver' : 'partnerActivity.shopper');
