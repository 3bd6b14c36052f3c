import { useI18n } from '@/shell/i18n';
import { Cartao, confirmar, Fila, Input, Interruptor, Label, Pilha, PrimaryButton, SecondaryButton, Text } from '@/ui';
import { Resguardo } from '@/ui/Resguardo';
import { BarraDeFerramentas } from './BarraDeFerramentas';
import { CartaoDaMarca } from './CartaoDaMarca';
import { Comandos } from './Comandos';
import { faltaNota } from './documento';
import { AMBAR } from './marcas';
import { EscolherClipe } from './Palco';
import { Pista } from './Pista';
import type { Aberto } from './useTelestracao';

const LEGENDA = { marginTop: 8, marginBottom: 0 };

/** What the coach has below the stage. */
export function Editor({ aberto }: { aberto: Aberto }) {
  const { t } = useI18n();
  const { edicao, mudar } = aberto;
  const { documento, marcas, selecionada, nota, visivelAoAtleta } = edicao;
  return (
    <>
      {documento.tem_video && <BarraDeFerramentas edicao={edicao} mudar={mudar} />}
      {documento.tem_video && <LinhaDoTempo aberto={aberto} />}
      {/* Without a clip there is nothing to mark, but marks outlive theirs. */}
      {(documento.tem_video || marcas.length > 0) && (
        <Pilha>
          <Label style={LEGENDA}>{t('telestracao.marcas')}</Label>
          {marcas.length === 0 && <Text letra="nota">{t('telestracao.semMarcas')}</Text>}
          {marcas.map((marca) => (
            <CartaoDaMarca key={marca.id} marca={marca} selecionada={marca.id === selecionada} mudar={mudar} />
          ))}
          {/* A deleted mark's place is taken by the next, and there is no undoing. */}
          <Resguardo key={marcas.length} />
        </Pilha>
      )}
      <Pilha>
        <Label style={LEGENDA}>{t('telestracao.quemVe')}</Label>
        <Cartao gap={12}>
          <Interruptor
            title={t('telestracao.visivel')}
            value={visivelAoAtleta}
            onValueChange={(visivel) => mudar((e) => ({ ...e, visivelAoAtleta: visivel }))}
          />
          <Input
            multiline
            aria-label={t('telestracao.notaPlaceholder')}
            placeholder={t('telestracao.notaPlaceholder')}
            value={nota}
            onChangeText={(nova) => mudar((e) => ({ ...e, nota: nova }))}
            style={{ minHeight: 82, textAlignVertical: 'top' }}
          />
          {faltaNota(edicao) && (
            <Text letra="nota" cor={AMBAR}>
              {t('telestracao.faltaNota')}
            </Text>
          )}
        </Cartao>
      </Pilha>
      <Acoes aberto={aberto} />
    </>
  );
}

function LinhaDoTempo({ aberto }: { aberto: Aberto }) {
  const { t } = useI18n();
  const { edicao, mudar, reproducao, endereco } = aberto;
  const { marcas, selecionada, duracaoMs } = edicao;
  return (
    <Cartao>
      <Comandos reproducao={reproducao} duracaoMs={duracaoMs} />
      {duracaoMs > 0 ? (
        marcas.map((marca) => (
          <Pista
            key={marca.id}
            selecionada={marca.id === selecionada}
            marca={marca}
            duracaoMs={duracaoMs}
            reproducao={reproducao}
            mudar={mudar}
          />
        ))
      ) : (
        <>
          <Text letra="nota" cor={AMBAR}>
            {t('telestracao.semDuracao')}
          </Text>
          {!!endereco && <EscolherClipe aberto={aberto} />}
        </>
      )}
      <Text letra="detalhe">{t('telestracao.explica')}</Text>
    </Cartao>
  );
}

function Acoes({ aberto: { alterada, aGravar, gravar, apagar } }: { aberto: Aberto }) {
  const { t } = useI18n();
  const parado = alterada ? 'telestracao.guardar' : 'telestracao.guardado';
  const perguntar = () =>
    confirmar(t('telestracao.apagarTitulo'), t('telestracao.apagarCorpo'), {
      label: t('telestracao.apagar'),
      cancelar: t('telestracao.sairFicar'),
      onPress: apagar.fazer,
    });
  return (
    <Fila>
      <SecondaryButton cor="danger" label={t('telestracao.apagar')} aFazer={apagar.aFazer} onPress={perguntar} />
      <PrimaryButton
        label={t(aGravar ? 'telestracao.aGuardar' : parado)}
        disabled={aGravar || !alterada}
        onPress={() => gravar.fazer()}
        style={{ flex: 1 }}
      />
    </Fila>
  );
}
