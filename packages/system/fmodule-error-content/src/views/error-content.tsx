import type {BoundProps} from '@lmco/core-runtime/views';
import {connect, useDisposeOnUnmountHandler} from '@lmco/core-runtime/views';
import type {SurfaceColorToken} from '@lmco/dsgn-sstm';
import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {ListEmpty, Loader} from '@lmco/dsgn-sstm/views';
import {useEffect, useRef} from 'react';
import {View} from 'react-native';
import type {ErrorType, ShownError} from '../errors';
import {isSpBlockBody} from '../errors';
import type {ErrorContentMsg} from '../messages';
import {makeButtonPressedMsg, makeSetErrorMsg} from '../messages';
import type {ErrorContentFlags} from '../module';
import {moduleDefinition} from '../module';
import type {ErrorContentViewState} from '../state';
import {selector} from '../state';
import {useErrorType} from './use-error-type';

type BlockProps = {
  /** The screen tries again. */
  readonly onRefresh: () => void;
  /** It is trying again right now. */
  readonly isLoading?: boolean;
  readonly testID?: string;
  /** None: the page's own ground shows. */
  readonly backgroundColor?: SurfaceColorToken | null;
  /** Of the picture's side. */
  readonly imageSize?: number;
};

type ConnectedBlockProps = BlockProps & {
  readonly errorType: ErrorType;
  readonly errorText: string;
  readonly isSpBlock?: boolean;
};

type Bound = BoundProps<ErrorContentViewState, ErrorContentMsg>;

const ErrorBlock = ({
  state: {loadedData},
  dispatch,
  errorType,
  errorText,
  isSpBlock = false,
  onRefresh,
  isLoading = false,
  testID,
  backgroundColor = 'surfacePrimary',
  imageSize,
}: ConnectedBlockProps & Bound) => {
  const {styles} = useStyles(stylesheet);

  const latest = useRef({errorText, isSpBlock, onRefresh});
  latest.current = {errorText, isSpBlock, onRefresh};
  // An error of the same type with another text is still the same news.
  useEffect(() => {
    dispatch(
      makeSetErrorMsg({errorType, errorText: latest.current.errorText, isSpBlock: latest.current.isSpBlock}),
    );
  }, [dispatch, errorType]);

  const isBackOnline = loadedData?.isBackOnline ?? false;
  useEffect(() => {
    if (isBackOnline) latest.current.onRefresh();
  }, [isBackOnline]);

  if (!loadedData) {
    return (
      <View style={styles.loading}>
        <Loader size="m" loaderStyle="primary" />
      </View>
    );
  }
  const {title, description, buttonText, isCustomOnPressUsed} = loadedData;
  return (
    <ListEmpty
      emptyImage={
        errorType === 'no_content'
          ? EIllustrations.IllustrationRedesignZeroScreenNotFound
          : EIllustrations.IllustrationRedesignZeroScreen404
      }
      title={title}
      description={description}
      buttonText={buttonText}
      onPress={isCustomOnPressUsed ? () => dispatch(makeButtonPressedMsg()) : onRefresh}
      isLoading={isLoading}
      {...(backgroundColor && {backgroundColor})}
      {...(imageSize !== undefined && {imageSize})}
      prefixTestID={testID}
    />
  );
};

const Connected = connect(moduleDefinition, ErrorBlock, selector);

export type ErrorContentProps = ConnectedBlockProps & {readonly flags: ErrorContentFlags};

/** Stands in for content that could not be loaded: says why, and offers what helps. */
export const ErrorContent = (props: ErrorContentProps) => {
  const {addOnDisposeCallback} = useDisposeOnUnmountHandler();
  return <Connected {...props} addOnDisposeCallback={addOnDisposeCallback} />;
};

export type DefaultErrorContentProps = BlockProps & {
  readonly error?: ShownError | null;
  readonly source: string;
};

/** The same for a failure as it came. */
export const DefaultErrorContent = ({error, source, ...props}: DefaultErrorContentProps) => (
  <ErrorContent
    {...props}
    errorType={useErrorType(error)}
    errorText={error?.message ?? ''}
    isSpBlock={isSpBlockBody(error?.body)}
    flags={{source}}
  />
);

const stylesheet = createStyleSheet(({colors}) => ({
  loading: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.surface.surfacePrimary,
  },
}));
