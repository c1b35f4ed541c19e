import {createMemo, untrack} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {useCallback, useMemo, useState} from 'react';
import {imageHelpers} from '../helpers';
import {getZivavoVavUri} from '../other-host';

/** Shared by all pictures. */
const mode = createMemo(() => imageHelpers.get().getMode());

const useFallbackMode = () => {
  const {state} = useSignal(mode);
  return {isFlagEnabled: state?.isFlagEnabled ?? false, isZivavoVavActive: state?.isZivavoVavActive ?? false};
};

export const useIsZivavoVavActive = (): boolean => useFallbackMode().isZivavoVavActive;

const getUri = (source: unknown): string | undefined => {
  const uri = (source as {readonly uri?: unknown} | null | undefined)?.uri;
  return typeof uri === 'string' ? uri : undefined;
};

const toFallbackHost = <Source>(source: Source): Source => {
  if (typeof source !== 'object' || source === null || Array.isArray(source)) return source;
  const uri = getUri(source);
  return {...source, uri: uri === undefined ? undefined : getZivavoVavUri(uri)};
};

/** Returns the same source on the fallback host. */
export const useZivavoVavSource = <Source>({source}: {readonly source: Source}): Source =>
  useMemo(() => toFallbackHost(source), [source]);

/** Remembers whether the picture failed, counts the failure for the whole app and calls `onError`. */
export const useZivavoVavErrorHandler = <ErrorEvent>({
  source,
  onError,
}: {
  readonly source: unknown;
  readonly onError?: (event: ErrorEvent) => void;
}) => {
  const uri = getUri(source);
  // Lists reuse a component for the next item, whose picture may load. So the failed URL is stored, not a
  // flag.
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

/** Switches a picture to the fallback host if its own host can't be reached. */
export const useNetworkAwareSource = <Source, ErrorEvent>(
  source: Source,
  onError?: (event: ErrorEvent) => void,
): {readonly source: Source; readonly onError: (event: ErrorEvent) => void} => {
  const {isFlagEnabled, isZivavoVavActive} = useFallbackMode();
  const {isError, errorHandler} = useZivavoVavErrorHandler({source, onError});
  const fallback = useZivavoVavSource({source});
  return {
    source: (isZivavoVavActive || isError) && isFlagEnabled ? fallback : source,
    onError: errorHandler,
  };
};
