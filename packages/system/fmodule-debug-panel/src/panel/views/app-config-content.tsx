import type {BoundModel} from '@lmco/core-models/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {CopyableField, Typography} from '@lmco/dsgn-sstm/views';
import {useState} from 'react';
import {t} from '../../tool-texts';
import {getAppConfigEntries} from '../app-config';
import type {DebugPanelAction, State} from '../model';
import {copyField} from '../model';

export const AppConfigContent = ({dispatch}: BoundModel<State, DebugPanelAction>) => {
  const {styles} = useStyles(stylesheet);
  const [entries] = useState(getAppConfigEntries);
  if (entries.length === 0)
    return <Typography.BodyM style={styles.none}>{t('appConfig.none')}</Typography.BodyM>;
  return entries.map(({key, value, format}) => (
    <CopyableField
      key={key}
      title={`${key} · ${format}`}
      value={value}
      onCopy={() => dispatch(copyField({title: key, value}))}
    />
  ));
};

const stylesheet = createStyleSheet(({paddings}) => ({
  none: {textAlign: 'center', paddingVertical: paddings.x12},
}));
