import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import type {City} from '@lmco/smodule-pickup-city-select';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

type SelectCityProps = {
  readonly title: string;
  readonly prefixTestID?: string | undefined;
  readonly onCityChange: () => void;
  readonly onGoToMap: () => void;
};

export const SelectCityWithMapButton = memo(
  ({title, prefixTestID, onCityChange, onGoToMap}: SelectCityProps) => {
    const {styles, theme} = useStyles(stylesheet);
    return (
      <View style={styles.row}>
        <PressArea
          drawnHeight={32}
          accessibilityLabel={t('accessibility.changeCity', {city: title})}
          onPress={onCityChange}
          style={({pressed}) => [styles.city, pressed && styles.pressed]}
          testID={combineTestID(prefixTestID, 'SelectCity')}
        >
          <Typography.H4Bold numberOfLines={2} style={styles.name}>
            {title}
          </Typography.H4Bold>
          <Icon name={IconNames.chevronsChevronDown16} size={16} color={theme.colors.text.textPrimary} />
        </PressArea>
        <View>
          <ButtonDefault
            size="m"
            buttonStyle="secondary"
            title={t('map.onMap')}
            onPress={onGoToMap}
            prefixTestID={combineTestID(prefixTestID, 'GoToMap')}
          />
        </View>
      </View>
    );
  },
);

type Props = Omit<SelectCityProps, 'title'> & {readonly selectedPickupCity?: City | undefined};

export const PickUpFlatListHeader = ({selectedPickupCity, ...props}: Props) => (
  <SelectCityWithMapButton {...props} title={selectedPickupCity?.name ?? ''} />
);

const stylesheet = createStyleSheet(({components, paddings}) => ({
  row: {...components.rowAISB, gap: paddings.x6, padding: paddings.x8, paddingBottom: paddings.x4},
  city: {...components.rowAI, flexShrink: 1, minHeight: 32, gap: paddings.x3},
  name: {flexShrink: 1},
  pressed: {opacity: 0.6},
}));
