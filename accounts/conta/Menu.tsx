/*
 * Draws the account screen of the signed-in user: an identity card, rows that lead to other
 * screens, and the sign-out button. `Menu` hands the user to `Identidade`, which chooses the badge
 * and, for some account types, mounts `CodigoPessoal`. Signing out takes no user, since it goes
 * through a confirmation and then the shared `sair`.
 */
import type { Tipo } from '@/data/produto';
import type { User } from '@/data/tipos';
import { useAcaoLocal } from '@/shell/fazer';
import { type Chave, useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { sair } from '@/shell/sair';
import {
  Badge,
  BotaoDeIcone,
  Cartao,
  confirmar,
  Fila,
  Linha,
  Pilha,
  Screen,
  SecondaryButton,
  Text,
  UserAvatar,
} from '@/ui';
import { useCodigoPessoal } from '../useCodigoPessoal';

/**
 * Partial on purpose: a type without an entry gets its badge from `perfil` instead. The `Extract`
 * lets the compiler reject a badge key that the texts don't have.
 */
const EMBLEMAS: Partial<Record<Tipo, Extract<Chave, `conta.badge${string}`>>> = {
  treinador: 'conta.badgeTreinador',
  atleta: 'conta.badgeAtleta',
  encarregado: 'conta.badgeEncarregado',
  fisio: 'conta.badgeFisio',
};

/** The accounts that a club or a head coach appoints by their personal code. */
const NOMEAVEIS: readonly Tipo[] = ['treinador', 'fisio', 'administrativo'];

const AVERMELHADO = { backgroundColor: 'rgba(176,82,76,0.08)', borderColor: 'rgba(176,82,76,0.3)' };

/** The account of whoever is signed in, and the ways from it. */
export function Menu({ user }: { user: User }) {
  const { t } = useI18n();
  const { abrir, voltar } = useNavegar();
  // Every type other than `atleta` opens `perfil-treinador`, whether it is a coach or not.
  const perfil = user.tipo === 'atleta' ? 'perfil' : 'perfil-treinador';
  return (
    <Screen>
      <Pilha gap={18}>
        <Fila entre>
          <Text role="heading" letra="destaque">
            {t('conta.titulo')}
          </Text>
          <BotaoDeIcone caixa icon="x" cor="accent" label={t('common.close')} onPress={voltar} />
        </Fila>
        <Identidade user={user} />
        <Pilha gap={10}>
          <Linha abre icon="user" title={t('conta.meuPerfil')} onPress={() => abrir(perfil)} />
          <Linha abre icon="settings" title={t('conta.configuracoes')} onPress={() => abrir('configuracoes')} />
          <Linha abre icon="shield" title={t('conta.seguranca')} onPress={() => abrir('seguranca')} />
          {!!user.is_admin && (
            <Linha abre icon="shield" title={t('conta.administracao')} onPress={() => abrir('admin')} />
          )}
        </Pilha>
        <TerminarLogin />
      </Pilha>
    </Screen>
  );
}

function Identidade({ user }: { user: User }) {
  const { t } = useI18n();
  // For `administrativo` there is no entry, so the badge shows the text of `dados.perfil_…` in
  // capitals, and the personal code still follows. For `atleta` it is the other way round: an own
  // badge, but no code.
  const emblema = EMBLEMAS[user.tipo];
  return (
    <Cartao>
      <Fila gap={14}>
        <UserAvatar initial={user.nome} size={48} dourado />
        <Pilha gap={4} style={{ flex: 1 }}>
          <Text letra="titulo">{user.nome}</Text>
          <Text letra="detalhe">{user.email}</Text>
          <Badge label={emblema ? t(emblema) : t(`dados.perfil_${user.perfil}`).toUpperCase()} />
          {NOMEAVEIS.includes(user.tipo) && <CodigoPessoal />}
        </Pilha>
      </Fila>
    </Cartao>
  );
}

/**
 * A component of its own, because a hook can't be called conditionally: the code is looked up only
 * for the types in `NOMEAVEIS`. Until there is a code, the line is left out.
 */
function CodigoPessoal() {
  const { t } = useI18n();
  const codigo = useCodigoPessoal();
  if (!codigo) return null;
  return (
    <Text selectable letra="nota">
      {t('conta.codigoPessoal')} <Text letra="forte">{codigo}</Text>
    </Text>
  );
}

function TerminarLogin() {
  const { t } = useI18n();
  const terminar = useAcaoLocal(sair);
  // The press only asks. `sair` runs from the confirmation's button, and `terminar.aFazer` then
  // shows the progress on the button of the screen.
  const perguntar = () =>
    confirmar(t('conta.terminarLogin'), t('conta.terminarBody'), {
      label: t('conta.terminar'),
      onPress: terminar.fazer,
    });
  return (
    <SecondaryButton
      icon="logout"
      cor="danger"
      label={t('conta.terminarLogin')}
      aFazer={terminar.aFazer}
      onPress={perguntar}
      style={AVERMELHADO}
    />
  );
}
