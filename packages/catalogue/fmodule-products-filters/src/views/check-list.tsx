import type {ListedFilterValue} from '@lmco/dsgn-sstm/views';
import {ExtendedFilterBlockCheckboxes, ExtendedFilterBlockRadios} from '@lmco/dsgn-sstm/views';
import type {Facet, FacetOption} from '@lmco/smodule-product-facets';
import {EFacetType} from '@lmco/smodule-product-facets';
import {t} from '../texts';
import {hasNoMatchingProducts} from './tag-cloud';

/** Returns the options with their product counts. Options without products come last. */
export const toListedOptions = (options: readonly FacetOption[]): readonly ListedFilterValue[] =>
  [...options.filter(option => !hasNoMatchingProducts(option)), ...options.filter(hasNoMatchingProducts)].map(
    option => {
      const {name, value, active, count} = option;
      return {
        code: String(value),
        text: name,
        count,
        isChecked: active,
        isDisabled: hasNoMatchingProducts(option),
        accessibilityText: count === undefined ? name : t('accessibility.option', {name, count}),
      };
    },
  );

type Props = {
  readonly facet: Pick<Facet, 'key' | 'type' | 'options'>;
  readonly onSelect: (value: FacetOption['value']) => void;
};

/** All options of a facet. `onSelect` gets the one that was pressed. */
export const CheckList = ({facet: {key, type, options}, onSelect}: Props) => {
  const isSingle = type === EFacetType.SELECT;
  const Block = isSingle ? ExtendedFilterBlockRadios : ExtendedFilterBlockCheckboxes;
  const change = (_: string, codes: readonly string[]) => {
    const pressed = options.find(({value, active = false}) => {
      const isChosen = codes.includes(String(value));
      return isSingle ? isChosen : isChosen !== active;
    });
    if (pressed) onSelect(pressed.value);
  };
  return <Block code={key} data={toListedOptions(options)} onValueChange={change} />;
};
