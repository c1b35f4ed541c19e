import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Divider, PressArea, SwitchTrack, Typography} from '@lmco/dsgn-sstm/views';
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
      <PressArea
        role="switch"
        aria-checked={status.current}
        aria-label={displayName}
        onPress={() => onValueChange(systemName)}
        style={styles.row}
        testID={`${prefixTestID}-${systemName}`}
      >
        <Typography.BodyL style={styles.name}>{displayName}</Typography.BodyL>
        <SwitchTrack isChecked={status.current} />
      </PressArea>
      {isLineEnabled ? <Divider /> : null}
    </>
  );
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  row: {...components.rowAI, gap: paddings.x8, minHeight: 56, paddingVertical: paddings.x4},
  name: {flex: 1},
}));
