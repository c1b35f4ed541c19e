import {createStyleSheet, modifyLight, useStyles} from '@lmco/core-theme';
import {memo} from 'react';
import {Icon} from '../icons/icon';
import {IconNames} from '../icons/names';
import {PressArea} from '../pressing/press-area';
import {Typography} from '../text/typography';
import {t} from '../texts';

export interface FakeSearchInputProps {
  label?: string;
  onSearchPress?: () => void;
  testID?: string;
}

/** Looks like a search field, but opens the search screen when pressed. */
export const FakeSearchInput = memo<FakeSearchInputProps>(
  ({label = t('fakeInput.placeholder'), onSearchPress, testID}) => {
    const {styles, theme} = useStyles(stylesheet);
    const color = theme.colors.text.textTertiary;
    return (
      <PressArea
        drawnHeight={40}
        testID={testID}
        onPress={() => onSearchPress?.()}
        style={({pressed}) => [styles.box, pressed && styles.pressed]}
      >
        <Icon name={IconNames.catalogSearch24} color={color} />
        <Typography.BodyM style={[styles.label, {color}]} numberOfLines={1}>
          {label}
        </Typography.BodyM>
      </PressArea>
    );
  },
);

const stylesheet = createStyleSheet(({components, paddings, roundings, colors: {surface}}) => ({
  box: {
    ...components.rowAI,
    height: 40,
    gap: paddings.x4,
    paddingHorizontal: paddings.x6,
    borderRadius: roundings.x10,
    backgroundColor: surface.surfaceSolidSecondary,
  },
  pressed: {backgroundColor: modifyLight(surface.surfaceSolidSecondary, -8)},
  label: {flexShrink: 1},
}));
