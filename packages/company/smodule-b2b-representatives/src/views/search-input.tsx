import {IconNames} from '@lmco/dsgn-sstm';
import {SearchField} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {t} from '../texts';

type Props = {readonly value: string; readonly startSearch: (text: string) => void};

const ICON = {name: IconNames.catalogSearch16, size: 16} as const;

export const SearchInput = memo<Props>(({value, startSearch}) => (
  <SearchField
    placeholder={t('searchPlaceholder')}
    leftIcon={ICON}
    hasClearButton
    hasPaddings={false}
    value={value}
    onChangeText={startSearch}
    prefixTestID="SearchRepresentative"
  />
));
