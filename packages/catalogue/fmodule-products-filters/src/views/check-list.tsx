import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {LineControlCheckbox, LineControlRadio} from '@lmco/dsgn-sstm/views';
import type {Facet, FacetOption} from '@lmco/smodule-product-facets';
import {EFacetType} from '@lmco/smodule-product-facets';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';
import {isUseless} from './tag-cloud';

type Select = (value: FacetOption['value']) => void;

type LineProps = {
  readonly option: FacetOption;
  readonly isSingle: boolean;
  readonly onSelect: Select;
};

const Line = memo(({option, isSingle, onSelect}: LineProps) => {
  const {name, value, active = false, count} = option;
  const isDisabled = isUseless(option);
  const {styles, theme} = useStyles(stylesheet, {isDisabled});
  const Control = isSingle ? LineControlRadio : LineControlCheckbox;
  return (
    <View style={styles.line}>
      <Control
        size="m"
        description={{text: name, color: theme.colors.text.textPrimary}}
        rightText={
          count === undefined ? undefined : {text: String(count), color: theme.colors.text.textTertiary}
        }
        accessibilityLabel={count === undefined ? name : t('accessibility.option', {name, count})}
        isChecked={active}
        isDisabled={isDisabled}
        onPress={() => onSelect(value)}
      />
    </View>
  );
});

type Props = {readonly facet: Pick<Facet, 'type' | 'options'>; readonly onSelect: Select};

/** All options of a facet, each with the number of its products. What would show nothing stands last. */
export const CheckList = ({facet: {type, options}, onSelect}: Props) => {
  const isSingle = type === EFacetType.SELECT;
  const sorted = [...options.filter(option => !isUseless(option)), ...options.filter(isUseless)];
  return (
    <View role={isSingle ? 'radiogroup' : 'group'}>
      {sorted.map(option => (
        <Line key={option.value} option={option} isSingle={isSingle} onSelect={onSelect} />
      ))}
    </View>
  );
};

const stylesheet = createStyleSheet(() => ({
  line: {minHeight: 48, justifyContent: 'center', variants: {isDisabled: {true: {opacity: 0.4}}}},
}));
