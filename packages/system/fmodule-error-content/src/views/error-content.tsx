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
  /** Loads the content again. */
  readonly onRefresh: () => void;
  /** Whether the content is being loaded again. */
  readonly isLoading?: boolean;
  readonly testID?: string;
  /** With `null`, the background of the screen is visible. */
  readonly backgroundColor?: SurfaceColorToken | null;
  /** Width and height of the image. */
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
  // If only the text of the error changes, it isn't reported again.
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

/** Replaces content that couldn't be loaded. Explains the reason and offers what helps. */
export const ErrorContent = (props: ErrorContentProps) => {
  const {addOnDisposeCallback} = useDisposeOnUnmountHandler();
  return <Connected {...props} addOnDisposeCallback={addOnDisposeCallback} />;
};

export type DefaultErrorContentProps = BlockProps & {
  readonly error?: ShownError | null;
  readonly source: string;
};

/** The same for an error as it was thrown. */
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
