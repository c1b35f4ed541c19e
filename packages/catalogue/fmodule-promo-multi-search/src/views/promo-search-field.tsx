/*
 * Draws a controlled search field whose text lives in the module's `inputValue` signal. Typing and
 * clearing go to the module's handlers, and the changed text comes back through the signal. Focus
 * and blur are passed on to the parent.
 */
import {useSignal} from '@lmco/core-runtime/views';
import {SearchField} from '@lmco/dsgn-sstm/views';
import type {PromoScreenModule} from '../promo-screen-module';
import {t} from '../texts';

type Props = {
  readonly module: PromoScreenModule;
  readonly onFocus: () => void;
  readonly onBlur: () => void;
};

/** Subscribes to the text itself, so that typing re-renders nothing else. */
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
