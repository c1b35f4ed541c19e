import {
  PharmBadge as PharmacyBadge,
  type PharmBadgeProps as PharmacyBadgeProps,
} from '@lmco/smodule-badges/views';

export type PharmBadgeProps = PharmacyBadgeProps & {readonly isShow: boolean};

/** Marks a product that only pharmacies sell, in the brand's colours. */
export const PharmBadge = ({isShow, ...badge}: PharmBadgeProps) =>
  isShow ? <PharmacyBadge {...badge} /> : null;
