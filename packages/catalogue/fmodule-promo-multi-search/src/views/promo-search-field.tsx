import {useSignal} from '@lmco/core-runtime/views';
import {SearchField} from '@lmco/dsgn-sstm/views';
import type {PromoScreenModule} from '../promo-screen-module';
import {t} from '../texts';

type Props = {
  readonly module: PromoScreenModule;
  readonly onFocus: () => void;
  readonly onBlur: () => void;
};

/** Follows the text by itself: typing draws nothing else anew. */
export const PromoSearchField = ({module, onFocus, onBlur}: Props) => {
  const {state: text} = useSignal(module.inputValue);
  return (
    <SearchField
      value={text}
      placeholder={t('inputPlaceholder')}
      hasClearButton
      hasPaddings={false}
      clearBtnAccessibilityLabel={t('accessibility.clearBtn')}
      onChangeText={module.handleTextChanged}
      onClear={module.handleClearInput}
      onFocus={onFocus}
      onBlur={onBlur}
      prefixTestID="PromoSearch"
    />
  );
};
