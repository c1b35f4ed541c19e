import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Divider, Switch, Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import type {Consent} from '../screen/state';
import type {Channel} from '../server';

type Props = Consent & {
  readonly isLineEnabled: boolean;
  readonly prefixTestID: string;
  readonly onValueChange: (channel: Channel) => void;
};

export const ConsentItem = ({
  displayName,
  systemName,
  status,
  isLineEnabled,
  prefixTestID,
  onValueChange,
}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <>
      <View style={styles.row}>
        <Typography.BodyL style={styles.name}>{displayName}</Typography.BodyL>
        <Switch
          isChecked={status.current}
          accessibilityLabel={displayName}
          onValueChange={() => onValueChange(systemName)}
          prefixTestID={`${prefixTestID}-${systemName}`}
        />
      </View>
      {isLineEnabled ? <Divider /> : null}
    </>
  );
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  row: {...components.rowAI, gap: paddings.x8, minHeight: 56, paddingVertical: paddings.x4},
  name: {flex: 1},
}));
