/*
 * Shows one account with its actions, or with a form for a new password in their place. The parent
 * decides which, through comFormulario, and also supplies the block and delete actions, the
 * decision state and the draft of the password. Only the password request is made here. While a
 * decision is running, the links and the save button are disabled.
 */
import type { ContaAdmin } from '@/data/api';
import { apiAdminSetPassword } from '@/data/api/administracao';
import { TAMANHO_DA_PALAVRA_PASSE } from '@/data/api/maximos';
import { useI18n } from '@/shell/i18n';
import { useLogin } from '@/shell/login';
import { type EscritoNaLinha, useFormulario } from '@/shell/useFormulario';
import { appAlert, Cartao, Input, Ligacao, Pilha, PrimaryButton, Text } from '@/ui';
import { porPontos } from '@/ui/porPontos';
import { Acoes } from '../Acoes';
import { Nome } from './Nome';
import { rotuloDoTipo } from './tiposDeConta';
import type { Decisao } from './useDecisao';

/**
 * Exported because the draft comes in as a prop, so whoever creates it needs this shape.
 */
export interface PalavraPasse {
  nova: string;
}

interface DoFormulario {
  decisao: Decisao;
  escrito: EscritoNaLinha<PalavraPasse>;
}

interface Props extends DoFormulario {
  conta: ContaAdmin;
  /** Whether its password is being changed, in place of the actions. */
  comFormulario: boolean;
  /**
   * Takes the account's id to open its form and null to close it.
   */
  abrirFormulario: (id: number | null) => void;
  alternar: () => void;
  apagar: () => void;
}

export function CartaoDaConta({ conta, comFormulario, abrirFormulario, alternar, apagar, ...doFormulario }: Props) {
  const { t } = useI18n();
  const { id, nome, email, tipo, is_admin, blocked } = conta;
  const { decisao } = doFormulario;
  // Nobody blocks or deletes themselves.
  const propria = useLogin()?.user.id === id;
  // The label names what a press will do, not how things stand: a blocked account offers to
  // unblock.
  const bloqueio = t(blocked ? 'adminContas.desbloquear' : 'adminContas.bloquear');
  // One's own account keeps only the password link, as propria hides the other two. The colour of
  // the card shows the present state, while the colour of the first link matches the action it
  // offers.
  return (
    <Cartao gap={4} cor={blocked ? 'mau' : undefined} testID="conta">
      <Nome nome={nome} depois={is_admin && t('adminContas.adminSuffix')} />
      <Text letra="detalhe">{porPontos(email, rotuloDoTipo(tipo, t), blocked && t('adminContas.bloqueado'))}</Text>
      {comFormulario ? (
        <NovaPalavraPasse {...doFormulario} id={id} fechar={() => abrirFormulario(null)} />
      ) : (
        <Acoes>
          {!propria && (
            <Ligacao
              label={bloqueio}
              de={nome}
              cor={blocked ? 'bom' : 'aviso'}
              disabled={decisao.aFazer}
              onPress={alternar}
            />
          )}
          <Ligacao
            label={t('adminContas.password')}
            de={nome}
            disabled={decisao.aFazer}
            onPress={() => abrirFormulario(id)}
          />
          {!propria && (
            <Ligacao
              noFim
              icon="trash"
              label={t('adminContas.apagar')}
              de={nome}
              cor="mau"
              disabled={decisao.aFazer}
              onPress={apagar}
            />
          )}
        </Acoes>
      )}
    </Cartao>
  );
}

function NovaPalavraPasse({ id, decisao, escrito, fechar }: DoFormulario & { id: number; fechar: () => void }) {
  const { t } = useI18n();
  // The form starts blank, since the present password is not part of what the card receives. The
  // draft comes from the parent, not from this component.
  const { campos, mudar } = useFormulario({ nova: '' }, escrito);
  const { nova } = campos;
  const guardar = () => {
    // A password of exactly the minimum length passes; one character less brings up the alert and
    // no request is made. The text is neither trimmed nor altered before it is sent.
    if (nova.length < TAMANHO_DA_PALAVRA_PASSE.min)
      return appAlert(t('adminContas.passCurtaTitle'), t('adminContas.passCurtaBody'));
    void decisao.fazer(async (token) => {
      // Closing waits for the request. If it throws, fechar is not reached and the form stays open
      // with what was typed.
      await apiAdminSetPassword(token, id, nova);
      fechar();
    });
  };
  return (
    <Pilha gap={10} style={{ marginTop: 6 }}>
      <Input
        secureTextEntry
        autoComplete="new-password"
        placeholder={t('adminContas.novaPassPlaceholder')}
        value={nova}
        onChangeText={(nova) => mudar({ nova })}
      />
      <PrimaryButton label={t('common.save')} disabled={decisao.aFazer} onPress={guardar} />
      <Ligacao centro label={t('common.cancel')} cor="textMuted" disabled={decisao.aFazer} onPress={fechar} />
    </Pilha>
  );
}
