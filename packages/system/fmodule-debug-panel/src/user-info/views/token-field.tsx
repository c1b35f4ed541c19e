import {CopyableField} from '@lmco/dsgn-sstm/views';
import {maskToken} from '../../masked';
import type {CopiedField} from '../../panel/model';

type Props = {
  readonly title: string;
  readonly token?: string;
  readonly optionalText?: string;
  readonly onCopy: (field: CopiedField) => void;
};

/** Shows the token masked, so that nobody can read it over the customer's shoulder or in a screenshot. */
export const TokenField = ({title, token, optionalText, onCopy}: Props) => (
  <CopyableField
    title={title}
    value={token && maskToken(token)}
    optionalText={optionalText}
    onCopy={() => token && onCopy({title, value: token})}
  />
);
