type Props = {
  readonly instanceID: string;
  readonly addOnDisposeCallback?: (dispose: () => void) => void;
};

// Awaits its feature: fmodule-ads itself. Until then no placement runs that could be shown.
export const AdsModule = (_props: Props): null => null;
