import { apiVisaoDoClube } from '@/data/api';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useParametros } from '@/shell/navegar';
import { BackHeader, Carregado, Lista, Screen, Text } from '@/ui';
import { porPontos } from '@/ui/porPontos';
import { CartaoDaEquipa } from './CartaoDaEquipa';

/** How each of a club's teams is doing, for those who run it. */
export function VisaoClube() {
  const { t } = useI18n();
  const { entidadeId } = useParametros('visao-clube');
  const carga = useCarregar(['visaoDoClube', entidadeId], async ({ token }) => {
    if (!entidadeId) throw new Error();
    return apiVisaoDoClube(token, Number(entidadeId));
  });

  // An overview that could not be loaded again doesn't show.
  const certa = { ...carga, dados: carga.estado === 'erro' ? undefined : carga.dados };
  return (
    <Screen scroll={false}>
      <BackHeader title={porPontos(t('pessoal.visaoTitulo'), carga.dados?.entidade.nome)} />
      <Carregado carga={certa} semLogin={t('clube.semLogin')}>
        {({ equipas }) => (
          <Lista
            data={equipas}
            keyExtractor={({ id }) => String(id)}
            renderItem={({ item }) => <CartaoDaEquipa equipa={item} />}
            topo={<Text letra="nota">{t('pessoal.visaoSoLeitura')}</Text>}
            vazio={t('pessoal.semEquipas')}
            initialNumToRender={4}
            windowSize={5}
          />
        )}
      </Carregado>
    </Screen>
  );
}
