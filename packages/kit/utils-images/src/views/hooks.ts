import {createMemo, untrack} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {useCallback, useMemo, useState} from 'react';
import {imageHelpers} from '../helpers';
import {getZivavoVavUri} from '../other-host';

/** One for all pictures. */
const mode = createMemo(() => imageHelpers.get().getMode());

const useInfo = () => {
  const {state} = useSignal(mode);
  return {isFlagEnabled: state?.isFlagEnabled ?? false, isZivavoVavActive: state?.isZivavoVavActive ?? false};
};

export const useIsZivavoVavActive = (): boolean => useInfo().isZivavoVavActive;

const uriOf = (source: unknown): string | undefined => {
  const uri = (source as {readonly uri?: unknown} | null | undefined)?.uri;
  return typeof uri === 'string' ? uri : undefined;
};

const toFallback = <Source>(source: Source): Source => {
  if (typeof source !== 'object' || source === null || Array.isArray(source)) return source;
  const uri = uriOf(source);
  return {...source, uri: uri === undefined ? undefined : getZivavoVavUri(uri)};
};

/** The same source on the other host. */
export const useZivavoVavSource = <Source>({source}: {readonly source: Source}): Source =>
  useMemo(() => toFallback(source), [source]);

/** Knows whether the picture failed, counts it for the whole app and tells the caller. */
export const useZivavoVavErrorHandler = <ErrorEvent>({
  source,
  onError,
}: {
  readonly source: unknown;
  readonly onError?: (event: ErrorEvent) => void;
}) => {
  const uri = uriOf(source);
  // A list shows its next item in the same view: that picture has its own chance.
  const [failedUri, setFailedUri] = useState<string>();
  const isError = uri !== undefined && uri === failedUri;
  const errorHandler = useCallback(
    (event: ErrorEvent) => {
      if (uri !== undefined && !isError) {
        setFailedUri(uri);
        untrack(imageHelpers).countFailure(uri);
      }
      onError?.(event);
    },
    [uri, isError, onError],
  );
  return {isError, errorHandler};
};

/** What a picture needs to load from the other host when its own can't be reached. */
export const useNetworkAwareSource = <Source, ErrorEvent>(
  source: Source,
  onError?: (event: ErrorEvent) => void,
): {readonly source: Source; readonly onError: (event: ErrorEvent) => void} => {
  const {isFlagEnabled, isZivavoVavActive} = useInfo();
  const {isError, errorHandler} = useZivavoVavErrorHandler({source, onError});
  const fallback = useZivavoVavSource({source});
  return {
    source: (isZivavoVavActive || isError) && isFlagEnabled ? fallback : source,
    onError: errorHandler,
  };
};
