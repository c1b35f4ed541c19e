import {reportImageFailure} from '@lmco/utils-images';
import {ZivavoVavFastImage} from '@lmco/utils-images/views';
import {useState} from 'react';
import {FallbackImage} from './fallback-image';
import type {ImageWithFallbackProps} from './image-with-fallback';
import {hasNoUrl, validateSource} from './source';

export interface ImageProps extends ImageWithFallbackProps {
  accessibilityLabel?: string;
}

/**
 * The older version of `ImageWithFallback`. It reports failures, and keeps showing the fallback after one.
 */
export const Image = ({
  source,
  defaultSource,
  errorSource,
  errorComponent: ErrorView,
  onError,
  children,
  ...props
}: ImageProps) => {
  const [isFailed, setIsFailed] = useState(false);
  const checked = validateSource(source);
  // Without a label, screen readers would stop at the picture but announce nothing useful.
  const spoken = props.accessibilityLabel ? ({accessible: true, accessibilityRole: 'image'} as const) : {};
  if (defaultSource && hasNoUrl(checked)) {
    return <FallbackImage {...props} {...spoken} source={defaultSource} defaultSource={defaultSource} />;
  }
  if (ErrorView && isFailed) return <ErrorView />;
  return (
    <ZivavoVavFastImage
      {...props}
      {...spoken}
      source={isFailed && errorSource ? errorSource : checked}
      defaultSource={defaultSource}
      onError={event => {
        reportImageFailure();
        if (onError) onError(event);
        else setIsFailed(true);
      }}
    >
      {children}
    </ZivavoVavFastImage>
  );
};
