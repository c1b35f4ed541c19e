import type {InputHandle} from '@lmco/dsgn-sstm/views';
import {InputOutlined} from '@lmco/dsgn-sstm/views';
import {useRef} from 'react';
import {t} from '../../tool-texts';

export type SearchViewProps = {
  readonly defaultValue?: string;
  readonly onTextChange: (text: string) => void;
};

const CLEAR_ICON = {name: 'lineCross16', size: 16} as const;

export const SearchView = ({defaultValue, onTextChange}: SearchViewProps) => {
  const input = useRef<InputHandle>(null);
  return (
    <InputOutlined
      ref={input}
      size="m"
      label="Search"
      defaultValue={defaultValue}
      onChangeText={onTextChange}
      autoCorrect={false}
      autoComplete="off"
      autoCapitalize="none"
      actionIcon={CLEAR_ICON}
      onIconPress={() => input.current?.clear()}
      iconAccessibilityLabel={t('events.clearSearch')}
    />
  );
};
