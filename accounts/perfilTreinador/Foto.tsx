import { myPhotoUrl } from '@/data/api';
import type { User } from '@/data/tipos';
import { useI18n } from '@/shell/i18n';
import { Badge, confirmar, Fila, Ligacao, Pilha } from '@/ui';
import { FotoEditavel } from '@/ui/FotoEditavel';
import { PERFIS } from '../perfis';
import type { PerfilDaConta } from './usePerfilDaConta';

/** The account's photo and what it is: verified, and its profile. */
export function Foto({ user, perfil: { foto, fazer, aFazer } }: { user: User; perfil: PerfilDaConta }) {
  const { t } = useI18n();
  const remover = t('perfilTreinador.removerFoto');
  const perguntar = () =>
    confirmar(remover, t('perfilTreinador.removerFotoQ'), {
      label: t('common.remove'),
      onPress: () => fazer('RemoverFoto'),
    });
  const conhecido = PERFIS.some(({ id }) => id === user.perfil);
  return (
    <Pilha gap={12} style={{ alignItems: 'center' }}>
      <FotoEditavel
        dourado
        label={t('perfil.mudarFoto')}
        nome={user.nome}
        uri={myPhotoUrl(user.id, foto.versao)}
        foto={foto}
        size={76}
        aFazer={aFazer}
        onPress={() => fazer('EnviarFoto')}
      />
      <Fila quebra style={{ justifyContent: 'center' }}>
        {user.verificado && <Badge cor="bom" label={t('perfilTreinador.verificado')} />}
        <Badge label={t(conhecido ? `dados.perfil_${user.perfil}` : 'perfilTreinador.treinador').toUpperCase()} />
      </Fila>
      {foto.existe && <Ligacao sublinhada cor="danger" label={remover} disabled={aFazer} onPress={perguntar} />}
    </Pilha>
  );
}
