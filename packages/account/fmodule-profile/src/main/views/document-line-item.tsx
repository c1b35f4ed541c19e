import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {LineControlButtonIcon} from '@lmco/dsgn-sstm/views';
import {useMemo} from 'react';
import {View} from 'react-native';

type Props = {readonly title: string; readonly onPress: () => void; readonly testID?: string};

export const DocumentLineItem = ({title, onPress, testID}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  const color = theme.colors.text.textPrimary;
  const description = useMemo(() => ({text: title, color}), [title, color]);
  return (
    <View style={styles.line}>
      <LineControlButtonIcon
        size="l"
        description={description}
        actionIcon={IconNames.chevronsChevronRight16}
        actionStyle="secondary"
        actionSize="xs"
        onPress={onPress}
        prefixTestID={testID}
      />
    </View>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  line: {paddingHorizontal: paddings.x8, paddingVertical: paddings.x2},
}));
