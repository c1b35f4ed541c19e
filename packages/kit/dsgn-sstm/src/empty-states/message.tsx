import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {combineTestID} from '@lmco/utils-views';
import type {PropsWithChildren} from 'react';
import {View} from 'react-native';
import {Illustration} from '../images/illustration';
import type {PictureSource} from '../images/picture.types';
import {Typography} from '../text/typography';

export interface MessageProps extends PropsWithChildren {
  image?: PictureSource;
  imageSize: number;
  title?: string;
  description?: string;
  prefixTestID?: string;
}

/** A picture, what has happened, what the customer can do, and the buttons for it. */
export const Message = ({image, imageSize, title, description, prefixTestID, children}: MessageProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <>
      {image !== undefined && (
        <View style={[styles.picture, {height: imageSize}]}>
          <Illustration
            source={image}
            width={imageSize}
            height="100%"
            preserveAspectRatio
            prefixTestID={prefixTestID}
          />
        </View>
      )}
      {title ? (
        <Typography.H4Bold
          style={styles.title}
          {...NO_SINGLE_WORD}
          accessibilityRole="header"
          testID={combineTestID(prefixTestID, 'title')}
        >
          {title}
        </Typography.H4Bold>
      ) : null}
      {description ? (
        <Typography.BodyM
          style={styles.description}
          {...NO_SINGLE_WORD}
          testID={combineTestID(prefixTestID, 'description')}
        >
          {description}
        </Typography.BodyM>
      ) : null}
      {children ? <View style={styles.buttons}>{children}</View> : null}
    </>
  );
};

/** Phones and browsers avoid a single word on the last line in different ways. */
const NO_SINGLE_WORD = {textBreakStrategy: 'balanced', lineBreakStrategyIOS: 'push-out'} as const;
const centredText = {textAlign: 'center', textWrap: 'balance'} as const;

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  // On a low screen the picture shrinks, so that the button stays visible.
  picture: {flexShrink: 1, alignItems: 'center', marginBottom: paddings.x8},
  title: centredText,
  description: {...centredText, marginTop: paddings.x4, color: colors.text.textSecondary},
  buttons: {minWidth: 200, gap: paddings.x4, marginTop: paddings.x12},
}));
