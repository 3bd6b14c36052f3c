import { StyleSheet, View } from 'react-native';
import { myPhotoUrl } from '@/data/api';
import type { Auth } from '@/data/tipos';
import { useI18n } from '@/shell/i18n';
import { appAlert, Badge, FotoComToken, Icon, Text, Toque } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { ON_GOLD } from '@/ui/constantes';
import { Dourado } from '@/ui/Dourado';
import { useCoresDeEstado } from '../perfil/cores';
import { PERFIS } from '../perfis';
import type { PerfilDaConta } from './estado';

interface Props {
  auth: Auth;
  perfil: PerfilDaConta;
}

/** The account's photo and what it is: verified, and its profile. */
export function PerfilTreinadorFoto({ auth: { token, user }, perfil }: Props) {
  const { t } = useI18n();
  const { tokens } = useAspeto();
  const { bom } = useCoresDeEstado();
  const { foto, ocupado, trocarFoto, removerFoto } = perfil;
  const perguntar = () =>
    appAlert(t('perfilTreinador.removerFoto'), t('perfilTreinador.removerFotoQ'), [
      { text: t('common.cancel'), style: 'cancel' },
      { text: t('common.remove'), style: 'destructive', onPress: () => void removerFoto() },
    ]);
  const conhecido = PERFIS.some(({ id }) => id === user.perfil);
  return (
    <View style={{ alignItems: 'center', gap: 12 }}>
      <View>
        {foto.existe === false ? (
          <Inicial nome={user.nome} />
        ) : (
          <FotoComToken
            uri={myPhotoUrl(user.id, foto.versao)}
            token={token}
            onLoad={foto.carregou}
            onError={foto.falhou}
            style={[estilos.disco, { backgroundColor: tokens.surface }, ocupado && { opacity: 0.4 }]}
          />
        )}
        <Toque
          aria-label={t('perfil.mudarFoto')}
          disabled={ocupado}
          folga={10}
          onPress={trocarFoto}
          style={[estilos.camara, { backgroundColor: tokens.accent, borderColor: tokens.bg }]}
        >
          <Icon name="camera" size={13} color={tokens.onAccent} />
        </Toque>
      </View>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 8 }}>
        {user.verificado && (
          <View style={estilos.verificado}>
            <Text style={{ fontSize: 10, fontWeight: 700, color: bom }}>{t('perfilTreinador.verificado')}</Text>
          </View>
        )}
        <Badge label={t(conhecido ? `dados.perfil_${user.perfil}` : 'perfilTreinador.treinador').toUpperCase()} />
      </View>
      {foto.existe && (
        <Toque disabled={ocupado} folga={8} onPress={perguntar}>
          <Text style={{ fontSize: 13, color: tokens.textMuted, textDecorationLine: 'underline' }}>
            {t('perfilTreinador.removerFoto')}
          </Text>
        </Toque>
      )}
    </View>
  );
}

/** Stands for a photo that isn't there. */
export function Inicial({ nome = '' }: { nome?: string }) {
  return (
    <Dourado style={[estilos.disco, estilos.centro]}>
      <Text style={{ fontSize: 30, fontWeight: 800, color: ON_GOLD }}>
        {nome.trim().charAt(0).toUpperCase() || '?'}
      </Text>
    </Dourado>
  );
}

const estilos = StyleSheet.create({
  disco: { width: 76, height: 76, borderRadius: 38 },
  centro: { alignItems: 'center', justifyContent: 'center' },
  camara: {
    position: 'absolute',
    right: -4,
    bottom: -4,
    width: 26,
    height: 26,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 13,
    borderWidth: 2,
  },
  verificado: { paddingVertical: 3, paddingHorizontal: 8, borderRadius: 6, backgroundColor: 'rgba(70,190,113,0.14)' },
});
