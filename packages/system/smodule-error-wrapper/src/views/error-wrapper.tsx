import {type ReactNode, useEffect, useRef} from 'react';
import {ErrorWrapperModel, type WrapperProps} from '../error-wrapper-model';

type ContentProps = Pick<WrapperProps, 'error' | 'isLoaded'> & {
  readonly children?: ReactNode;
  readonly errorContent: (error: NonNullable<unknown>) => ReactNode;
};

/** Shows the screen's error in place of content that didn't load. */
export const ErrorWrapperContent = ({error, isLoaded, children, errorContent}: ContentProps): ReactNode =>
  error && !isLoaded ? errorContent(error) : children;

export type ErrorWrapperProps = ContentProps & WrapperProps;

/** Decides how the errors of a screen are shown to the customer, as long as the screen is mounted. */
export const ErrorWrapper = (props: ErrorWrapperProps) => {
  const latest = useRef(props);
  const model = useRef<ErrorWrapperModel>(undefined);

  useEffect(() => {
    latest.current = props;
    model.current?.updateProps(props);
  });

  useEffect(() => {
    const shown = new ErrorWrapperModel(latest.current);
    model.current = shown;
    shown.addErrorHandler();
    return () => {
      shown.removeErrorHandler();
      shown.dispose();
    };
  }, []);

  return <ErrorWrapperContent {...props} />;
};
