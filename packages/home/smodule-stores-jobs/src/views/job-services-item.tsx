import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

type Props = {readonly onPress: () => void; readonly disabled?: boolean};

export const JobServicesItem = memo(({onPress, disabled = false}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <PressArea
      testID="JobServicesItem"
      isDisabled={disabled}
      onPress={onPress}
      style={({pressed}) => [styles.tile, pressed && styles.pressed]}
    >
      <Typography.H5Bold style={styles.text}>{t('services.title')}</Typography.H5Bold>
      <View style={styles.button}>
        <Icon name={IconNames.chevronsChevronRight16} size={16} />
      </View>
    </PressArea>
  );
});

const stylesheet = createStyleSheet(({components, paddings, roundings, colors: {surface}}) => ({
  tile: {
    ...components.rowAISB,
    flex: 1,
    marginHorizontal: paddings.x8,
    marginBottom: paddings.x8,
    padding: paddings.x8,
    borderRadius: roundings.x8,
    backgroundColor: surface.surfaceSolidSecondary,
  },
  pressed: {opacity: 0.7},
  text: {flexShrink: 1, lineHeight: 20},
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    width: paddings.x16,
    height: paddings.x16,
    borderRadius: roundings.Rounded,
    backgroundColor: surface.surfacePrimary,
  },
}));
