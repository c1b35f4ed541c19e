import {onceReconnected} from '@lmco/core-utils';
import {type FastImageProps, ZivavoVavFastImage} from '@lmco/utils-images/views';
import {type ComponentType, useEffect, useState} from 'react';
import type {PictureSource} from './picture.types';
import {hasNoAddress, validateSource} from './source';

export interface ImageWithFallbackProps
  extends Pick<
    FastImageProps,
    'resizeMode' | 'cutAbove' | 'style' | 'testID' | 'onLayout' | 'onLoad' | 'onError' | 'children'
  > {
  source?: PictureSource;
  /** Drawn when `source` has no address, and until the picture is there. */
  defaultSource?: PictureSource;
  /** Drawn when the picture could not be loaded. */
  errorSource?: PictureSource;
  errorComponent?: ComponentType;
}

/**
 * A picture that may lack an address or fail to load. A failure stands until another `source` comes, or the internet
 * returns: keep the record the same between draws, or a picture that can't be had is asked for again each time.
 */
export const ImageWithFallback = ({
  source,
  defaultSource,
  errorSource,
  errorComponent: ErrorView,
  resizeMode = 'contain',
  onError,
  children,
  ...props
}: ImageWithFallbackProps) => {
  const [failure, setFailure] = useState({source, isFailed: false});
  const isNewSource = failure.source !== source;
  if (isNewSource) setFailure({source, isFailed: false});
  const isFailed = failure.isFailed && !isNewSource;
  useEffect(
    () => (isFailed ? onceReconnected(() => setFailure({source, isFailed: false})) : undefined),
    [isFailed, source],
  );
  const checked = validateSource(source);

  if (defaultSource && hasNoAddress(checked)) {
    return (
      <ZivavoVavFastImage
        {...props}
        source={defaultSource}
        defaultSource={defaultSource}
        resizeMode={resizeMode}
      />
    );
  }
  if (ErrorView && isFailed) return <ErrorView />;
  return (
    <ZivavoVavFastImage
      {...props}
      source={isFailed && errorSource ? errorSource : checked}
      defaultSource={defaultSource}
      resizeMode={resizeMode}
      onError={event => {
        onError?.(event);
        setFailure({source, isFailed: true});
      }}
    >
      {children}
    </ZivavoVavFastImage>
  );
};
