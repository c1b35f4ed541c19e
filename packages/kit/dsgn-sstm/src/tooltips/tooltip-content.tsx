import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {testProps} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import {getTextPressProps} from '../pressing/text-press';
import {PlainText} from '../text/text-by-style';

export interface TooltipContentProps {
  tooltip: {text: string; link: {text: string; url: string}};
  testID?: string;
  onLinkPress?: (url: string) => void;
}

/** A tooltip's text, optionally with a link at the end. */
export const TooltipContent = memo<TooltipContentProps>(({tooltip: {text, link}, testID, onLinkPress}) => {
  const {styles} = useStyles(stylesheet);
  const {onPress: _, ...linkProps} = getTextPressProps(() => onLinkPress?.(link.url));
  // Opens the link on touch start. `onPress` would be too late, because any touch on the screen closes the
  // tooltip at once.
  const touch = {
    onStartShouldSetResponderCapture: () => {
      onLinkPress?.(link.url);
      return true;
    },
  };
  return (
    <View style={styles.container} {...testProps(testID)}>
      <PlainText style={styles.text}>
        {text}
        {text && link.text ? ' ' : ''}
        {link.text && link.url ? (
          <PlainText {...linkProps} {...touch} style={styles.link}>
            {link.text}
          </PlainText>
        ) : (
          link.text
        )}
      </PlainText>
    </View>
  );
});

const stylesheet = createStyleSheet(({typography, colors}) => {
  const text = {...typography.BodyM, color: colors.surface.onLightSurfacePrimary};
  return {
    container: {alignItems: 'flex-start', justifyContent: 'flex-start'},
    text,
    link: {...text, textDecorationLine: 'underline', textDecorationStyle: 'solid'},
  };
});
