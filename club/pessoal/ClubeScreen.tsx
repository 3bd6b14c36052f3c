import { apiPedirConfirmacaoDeEmail, type MinhasEntidades } from '@/data/api';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { appAlert, BackHeader, Carregado, Cartao, Ligacao, Pilha, Screen, SecondaryButton, Text } from '@/ui';
import { EmailPorConfirmar } from '../EmailPorConfirmar';
import { useMinhasEntidades } from '../useMinhasEntidades';

/** The roles that somebody holds in clubs, and what each of them opens. */
export function ClubeScreen() {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const carga = useMinhasEntidades();
  const { fazer: enviarLink, aFazer } = useAcao(
    async ({ token }) => {
      await apiPedirConfirmacaoDeEmail(token);
      await carga.recarregar();
      appAlert(t('clube.linkEnviado'));
    },
    { titulo: t('common.didntWork'), semLogin: t('clube.semLogin') },
  );

  // Roles that could not be checked don't show.
  const certa = { ...carga, dados: carga.estado === 'erro' ? undefined : carga.dados };
  return (
    <Screen>
      <BackHeader title={t('clube.title')} />
      <Carregado carga={certa} semLogin={t('clube.semLogin')} erro={t('clube.semRede')}>
        {({ papeis, email_confirmado, geridas, pode }) => (
          <Pilha gap={12}>
            {papeis.length === 0 && <Text letra="nota">{t('clube.vazio')}</Text>}
            {papeis.map((papel) => (
              <CartaoDoPapel key={papel.membro_id} {...papel} />
            ))}
            {!email_confirmado && (
              <EmailPorConfirmar texto={t('clube.confirmaEmailTxt')} enviar={enviarLink} disabled={aFazer} />
            )}
            {(geridas.length > 0 || pode.registar_clube) && (
              <Cartao title={t('subscricao.entrada')}>
                <Text letra="nota">{t('subscricao.entradaSub')}</Text>
                <SecondaryButton label={t('subscricao.title')} onPress={() => abrir('subscricao')} />
              </Cartao>
            )}
          </Pilha>
        )}
      </Carregado>
    </Screen>
  );
}

const PAPEIS = {
  coordenador: { nome: 'clube.papelCoordenador', abre: { rota: 'subscricao', texto: 'clube.abreCoordenador' } },
  administrativo: {
    nome: 'pessoal.papelAdministrativo',
    abre: { rota: 'clube-equipas', texto: 'pessoal.homeAdministrativoSub' },
  },
  fisio: { nome: 'clube.papelFisio', abre: null },
} as const;

function CartaoDoPapel({ entidade, papel }: MinhasEntidades['papeis'][number]) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const { nome, abre } = PAPEIS[papel] ?? PAPEIS.fisio;
  return (
    <Cartao title={entidade.nome} gap={4}>
      <Text letra="nota">{t(nome)}</Text>
      {abre && (
        <Ligacao
          label={t(abre.texto)}
          aria-label={`${t(abre.texto)}: ${entidade.nome}`}
          onPress={() => abrir(abre.rota, { entidadeId: String(entidade.id) })}
        />
      )}
    </Cartao>
  );
}
