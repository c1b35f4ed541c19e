import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound, Header as KitHeader, SearchField} from '@lmco/dsgn-sstm/views';
import {memo, useState} from 'react';
import {View} from 'react-native';
import type {Msg} from '../messages';
import {makeCityChangeClosed, makeCityChangeSearchClosed} from '../messages';
import {t} from '../texts';

type Dispatch = (message: Msg) => void;

/** Shorter texts have too many results. */
const MIN_KEYWORD_LENGTH = 2;

export const getKeyword = (text: string): string =>
  text.trim().length < MIN_KEYWORD_LENGTH ? '' : text.trim();

type DefaultHeaderProps = {readonly onClose: () => void; readonly onSearch: () => void};

export const DefaultHeader = ({onClose, onSearch}: DefaultHeaderProps) => (
  <KitHeader
    title={t('header')}
    backgroundColor="surfacePrimary"
    useTopInset
    onClose={onClose}
    rightButtons={[
      {
        icon: IconNames.catalogSearch24,
        size: 'm',
        style: 'secondary',
        onPress: onSearch,
        accessibilityLabel: t('accessibility.search'),
      },
    ]}
    prefixTestID="PickupCitySelect"
  />
);

type SearchHeaderProps = {
  readonly text: string;
  readonly onChangeText: (text: string) => void;
  readonly onClear: () => void;
  readonly onBack: () => void;
};

export const SearchHeader = ({text, onChangeText, onClear, onBack}: SearchHeaderProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.search}>
      <SearchField
        autoFocus
        value={text}
        onChangeText={onChangeText}
        placeholder={t('placeholder')}
        hasClearButton
        onClear={onClear}
        leftButton={
          <ButtonRound
            icon={IconNames.arrowsArrowLeft24}
            style="secondary"
            onPress={onBack}
            containerStyle={styles.back}
          />
        }
        prefixTestID="PickupCitySelect"
      />
    </View>
  );
};

type Props = {readonly dispatch: Dispatch; readonly setKeyword: (keyword: string) => void};

export const Header = memo(({dispatch, setKeyword}: Props) => {
  const [mode, setMode] = useState<'DEFAULT' | 'SEARCH'>('DEFAULT');
  const [text, setText] = useState('');
  const close = () => dispatch(makeCityChangeClosed());
  const change = (typed: string) => {
    setText(typed);
    setKeyword(getKeyword(typed));
  };
  const clear = () => {
    dispatch(makeCityChangeSearchClosed(text));
    change('');
  };
  return mode === 'DEFAULT' ? (
    <DefaultHeader onClose={close} onSearch={() => setMode('SEARCH')} />
  ) : (
    <SearchHeader text={text} onChangeText={change} onClear={clear} onBack={close} />
  );
});

const stylesheet = createStyleSheet(({colors, paddings}, {insets}) => ({
  back: {marginHorizontal: paddings.x4},
  search: {paddingTop: insets.top, backgroundColor: colors.surface.surfacePrimary},
}));
