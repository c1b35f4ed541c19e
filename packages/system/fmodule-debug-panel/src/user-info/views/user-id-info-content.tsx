import type {BoundModel} from '@lmco/core-models/views';
import {useModel} from '@lmco/core-models/views';
import {CopyableField} from '@lmco/dsgn-sstm/views';
import type {CopiedField, DebugPanelAction, State} from '../../panel/model';
import {copyField} from '../../panel/model';
import {useDebugPanelModule} from '../../panel/module';
import {t as tCommon} from '../../texts';
import {t} from '../../tool-texts';
import {TokenField} from './token-field';

export const UserIdInfoContent = ({dispatch}: BoundModel<State, DebugPanelAction>) => {
  const {data} = useModel(useDebugPanelModule().Models.DebugUserInfo.create).state;
  const copy = (field: CopiedField) => dispatch(copyField(field));
  return (
    <>
      <CopyableField title={tCommon('userInfo.anonymousId')} value={data.anonymousId} onCopy={copy} />
      <CopyableField title={t('userInfo.userId')} value={data.userId ?? undefined} onCopy={copy} />
      <CopyableField
        title={t('userInfo.backendUserUuid')}
        value={data.backendUserUuid ?? undefined}
        onCopy={copy}
      />
      <CopyableField
        title={t('userInfo.isAuthorized')}
        optionalText={t(data.isAuthorized ? 'userInfo.authorized' : 'userInfo.guest')}
      />
      <TokenField
        title={tCommon('userInfo.remoteMessagingToken')}
        token={data.remoteNotificationsToken}
        optionalText={t('userInfo.noToken')}
        onCopy={copy}
      />
    </>
  );
};
