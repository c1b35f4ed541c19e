import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PressArea, RadioButton, Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import type {City} from '../state';

type Props = {
  readonly city: City;
  readonly index: number;
  readonly isChecked: boolean;
  readonly onSelectCity: (city: City, index: number) => void;
};

export const SelectCityLine = memo(({city, index, isChecked, onSelectCity}: Props) => {
  const {styles} = useStyles(stylesheet);
  const select = () => onSelectCity(city, index);
  return (
    <PressArea
      role="radio"
      aria-checked={isChecked}
      accessibilityLabel={city.name}
      onPress={select}
      style={({pressed}) => [styles.row, pressed && styles.pressed]}
      testID={`SelectCityLine-${city.id}`}
    >
      <Typography.BodyL style={styles.name}>{city.name}</Typography.BodyL>
      <RadioButton isChecked={isChecked} onPress={select} />
    </PressArea>
  );
});

const stylesheet = createStyleSheet(({components, colors, paddings}) => ({
  row: {...components.rowAISB, gap: paddings.x6, minHeight: 56, paddingHorizontal: paddings.x8},
  pressed: {backgroundColor: colors.surface.surfaceSolidSecondary},
  name: {flex: 1},
}));
