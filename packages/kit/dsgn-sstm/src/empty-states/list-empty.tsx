import {late} from '@lmco/core-runtime/views';
import {createStyleSheet, type SurfaceColorToken, useStyles} from '@lmco/core-theme';
import {testProps} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import {ButtonDefault, type ButtonStyle} from '../buttons/button-default';
import type {PictureSource} from '../images/picture.types';
import {Message} from './message';
import {usePressOnReturn} from './use-press-on-return';

// The first screen has such a message, and hardly ever one with a second way out.
const ButtonText = late(
  async () => (await import('../buttons/button-text')).ButtonText,
  () => <View style={{height: 40}} />,
);

/** The picture of today's empty screens. */
export const REDESIGN_IMAGE_SIZE = 200;

export interface ListEmptyProps {
  emptyImage?: PictureSource;
  /** A smaller picture keeps the button in sight where much stands above the list. */
  imageSize?: number;
  title?: string;
  description?: string;
  buttonText?: string;
  onPress?: () => void;
  buttonType?: ButtonStyle;
  isLoading?: boolean;
  textButtonTitle?: string;
  onPressTextButton?: () => void;
  backgroundColor?: SurfaceColorToken;
  prefixTestID?: string;
}

export interface ListEmptyComponentProps extends Omit<ListEmptyProps, 'prefixTestID'> {
  testID?: string;
  /** A tab bar stands above the list: the message moves up to the middle of what is seen. */
  hasTabs?: boolean;
}

/** In place of a list without rows, or of one that failed to load. */
export const ListEmptyComponent = memo<ListEmptyComponentProps>(
  ({
    emptyImage,
    imageSize = REDESIGN_IMAGE_SIZE,
    title,
    description,
    buttonText,
    onPress,
    buttonType = 'primary',
    isLoading,
    textButtonTitle,
    onPressTextButton,
    backgroundColor,
    testID,
    hasTabs,
  }) => {
    const {styles, theme} = useStyles(stylesheet, {hasTabs});
    usePressOnReturn(buttonText, isLoading ? undefined : onPress);
    const hasButtons = Boolean(buttonText || textButtonTitle);
    return (
      <View
        {...testProps(testID, 'ListEmpty')}
        style={[styles.box, backgroundColor && {backgroundColor: theme.colors.surface[backgroundColor]}]}
      >
        <Message
          image={emptyImage}
          imageSize={imageSize}
          title={title}
          description={description}
          prefixTestID={testID}
        >
          {hasButtons && (
            <>
              {buttonText ? (
                <ButtonDefault
                  title={buttonText}
                  onPress={onPress}
                  buttonStyle={buttonType}
                  isLoading={isLoading}
                  prefixTestID={testID}
                />
              ) : null}
              {textButtonTitle ? (
                <ButtonText
                  title={textButtonTitle}
                  onPress={onPressTextButton}
                  disableAlignSelf
                  underline={false}
                  prefixTestID={testID}
                />
              ) : null}
            </>
          )}
        </Message>
      </View>
    );
  },
);

export const ListEmpty = ({prefixTestID, ...props}: ListEmptyProps) => (
  <ListEmptyComponent {...props} testID={prefixTestID} />
);

const stylesheet = createStyleSheet(({paddings, constants}) => ({
  box: {
    flexGrow: 1,
    flexShrink: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: paddings.x12,
    paddingVertical: paddings.x8,
    variants: {hasTabs: {true: {paddingBottom: paddings.x8 + constants.tabbarHeight}}},
  },
}));
