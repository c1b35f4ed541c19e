import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {InputOutlined} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

type Props = {readonly value: string; readonly startSearch: (text: string) => void};

export const SearchInput = memo<Props>(({value, startSearch}) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <View style={styles.field}>
      <InputOutlined
        size="m"
        label={t('searchPlaceholder')}
        value={value}
        autoCorrect={false}
        returnKeyType="search"
        onChangeText={startSearch}
        actionIcon={
          value ? {name: IconNames.lineCross16, size: 12, color: theme.colors.text.textSecondary} : undefined
        }
        iconAccessibilityLabel={t('accessible.clear')}
        onIconPress={() => startSearch('')}
        prefixTestID="SearchRepresentative"
      />
    </View>
  );
});

const stylesheet = createStyleSheet(({paddings}) => ({field: {marginBottom: paddings.x8}}));
