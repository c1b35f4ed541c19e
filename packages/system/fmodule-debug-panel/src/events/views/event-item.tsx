import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Label, PressArea} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import type {AnalyticEvent} from '../state';

export type AnalyticEventItemProps = Pick<AnalyticEvent, 'id' | 'eventName' | 'date'> & {
  /** The background that the item lies on. */
  readonly appearance?: 'light' | 'dark';
  readonly onPress?: (id: string) => void;
};

export const AnalyticEventItem = memo<AnalyticEventItemProps>(
  ({id, eventName, date, appearance = 'light', onPress}) => {
    const {styles, theme} = useStyles(stylesheet, {appearance});
    const {text} = theme.colors;
    const [nameColor, dateColor] =
      appearance === 'dark'
        ? [text.onDarkTextAccent, text.onDarkTextSecondary]
        : [text.textPrimary, text.textPrimary];
    return (
      <PressArea
        onPress={() => onPress?.(id)}
        style={({pressed}) => [styles.event, pressed && styles.pressed]}
      >
        <Label size="l" textStyle="semibold" color={nameColor}>
          {eventName}
        </Label>
        <View style={styles.date}>
          <Label size="m" color={dateColor}>
            {date}
          </Label>
        </View>
      </PressArea>
    );
  },
);

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  event: {alignItems: 'flex-start', paddingTop: paddings.x4},
  pressed: {opacity: 0.6},
  date: {
    alignSelf: 'stretch',
    paddingBottom: paddings.x2,
    borderBottomWidth: 1,
    variants: {
      appearance: {
        light: {borderBottomColor: colors.text.textPrimary},
        dark: {borderBottomColor: colors.text.onDarkTextTertiary},
      },
    },
  },
}));
