import {IconNames} from '@lmco/dsgn-sstm';
import type {InputHandle} from '@lmco/dsgn-sstm/views';
import {ButtonRound, SearchField} from '@lmco/dsgn-sstm/views';
import {useEffect, useRef} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

type Props = {
  readonly placeholder: string;
  /** Query of the results. The field contains it while they are shown. */
  readonly query: string;
  readonly areResultsVisible: boolean;
  readonly autoFocus: boolean;
  /** The header is at the top of the screen, right below the phone's status bar. */
  readonly hasTopOffset?: boolean;
  readonly onBack: () => void;
  readonly onChange: (text: string) => void;
  readonly onSubmit: (text: string) => void;
  readonly onFocus: () => void;
  readonly onClear: () => void;
};

/** Search field with a back button. It keeps its text itself, so that typing re-renders nothing else. */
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
