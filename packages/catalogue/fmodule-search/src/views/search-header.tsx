import {IconNames} from '@lmco/dsgn-sstm';
import type {InputHandle} from '@lmco/dsgn-sstm/views';
import {ButtonRound, SearchField} from '@lmco/dsgn-sstm/views';
import {useEffect, useRef} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

type Props = {
  readonly placeholder: string;
  /** What the results answer: the field says so while they show. */
  readonly query: string;
  readonly areResultsVisible: boolean;
  readonly autoFocus: boolean;
  /** Nothing stands above it but the phone's status bar. */
  readonly hasTopOffset?: boolean;
  readonly onBack: () => void;
  readonly onChange: (text: string) => void;
  readonly onSubmit: (text: string) => void;
  readonly onFocus: () => void;
  readonly onClear: () => void;
};

/** The field of a search, with the way back. It keeps its text itself, so that typing draws nothing else anew. */
export const SearchHeader = (props: Props) => {
  const {
    placeholder,
    query,
    areResultsVisible,
    autoFocus,
    hasTopOffset = true,
    onBack,
    onChange,
    onSubmit,
  } = props;
  const field = useRef<InputHandle>(null);
  useEffect(() => {
    if (!areResultsVisible) return;
    field.current?.setNativeProps({text: query});
    field.current?.blur();
  }, [areResultsVisible, query]);
  return (
    <SearchField
      ref={field}
      leftButton={
        <View style={{marginHorizontal: 8}}>
          <ButtonRound
            icon={IconNames.arrowsArrowLeft24}
            style="secondary"
            accessibilityLabel={t('accessibility.back')}
            onPress={onBack}
            prefixTestID="SearchBack"
          />
        </View>
      }
      placeholder={placeholder}
      defaultValue={query}
      autoFocus={autoFocus}
      hasClearButton
      clearBtnAccessibilityLabel={t('accessibility.clear')}
      useTopOffset={hasTopOffset}
      onChangeText={onChange}
      onSubmitEditing={({nativeEvent}) => onSubmit(nativeEvent.text)}
      onFocus={props.onFocus}
      onClear={props.onClear}
      prefixTestID="Search"
    />
  );
};
