/** Data of the ad label, and of the bottom sheet that it opens. */
export type OrdInfo = {
  readonly link: string;
  readonly ordCreativeMarker: string;
  readonly ordClientName: string;
  readonly isSensitive: boolean;
  readonly markerVariant: 'normal' | 'social' | 'sensitive';
  readonly ordDescription?: string | null | undefined;
  readonly ordDescriptionLink?: string | null | undefined;
  readonly ageRestriction?: string | undefined;
};
