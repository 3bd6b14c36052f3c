import { useI18n } from '@/shell/i18n';
import { Cartao, Label, PrimaryButton, Text } from '@/ui';
import { diaMesAno } from '@/ui/datas';
import { Comandos } from './Comandos';
import type { Aberto } from './useTelestracao';

/** What the athlete has below the stage. */
export function VistaDoAtleta({ aberto: { edicao, endereco, reproducao, marcarVisto } }: { aberto: Aberto }) {
  const { t } = useI18n();
  const { documento, marcas, duracaoMs } = edicao;
  const nota = edicao.nota.trim();
  return (
    <>
      {!!endereco && <Comandos reproducao={reproducao} duracaoMs={duracaoMs} />}
      <Label style={{ marginTop: 8, marginBottom: 0 }}>{t('telestracao.doTreinador')}</Label>
      <Cartao>
        <Text letra="corpo" cor={nota ? 'text' : 'textMuted'}>
          {nota || t('telestracao.semNota')}
        </Text>
        {marcas.length > 0 && (
          <Text letra="detalhe">
            {t(marcas.length === 1 ? 'telestracao.umaMarcaVista' : 'telestracao.marcasVista', { n: marcas.length })}
          </Text>
        )}
      </Cartao>
      {documento.visto_em ? (
        <Text letra="forte" cor="success" centro>
          {t('telestracao.vistoEm', { data: diaMesAno(documento.visto_em) })}
        </Text>
      ) : (
        <PrimaryButton
          label={t(marcarVisto.aFazer ? 'telestracao.aMarcar' : 'telestracao.marcarVisto')}
          disabled={marcarVisto.aFazer}
          onPress={() => marcarVisto.fazer()}
        />
      )}
    </>
  );
}
