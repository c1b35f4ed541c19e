type Props = {
  readonly instanceID: string;
  readonly addOnDisposeCallback?: (dispose: () => void) => void;
};

// Awaits its feature: fmodule-ads itself. Until then no placement runs that could be shown.
export const AdsModule = (_props: Props): null => null;

/** How high the placement is drawn now; 0 while it shows nothing. Awaits its feature: fmodule-ads itself. */
export const useAdsModuleHeight = (_props: {readonly instanceID: string | undefined}): number => 0;
